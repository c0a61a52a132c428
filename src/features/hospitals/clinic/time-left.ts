/** "1天2时3分4秒", without the days on the last one. */
export function timeLeft(seconds: number): string {
  const days = Math.floor(seconds / 86_400)
  const [hours, minutes, rest] = [Math.floor(seconds / 3600) % 24, Math.floor(seconds / 60) % 60, seconds % 60]
  return `${days ? `${days}天` : ''}${hours}时${minutes}分${rest}秒`
}
