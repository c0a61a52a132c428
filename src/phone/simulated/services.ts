import { send } from '../http'

interface Answer<Data> {
  code: number
  message: string
  data: Data
}

/**
 * Asks the stand-ins for the outside services that a phone talks to: social networks, the carrier, payment
 * providers. The local server has them, at the page's own origin. Throws with the refusal's text.
 */
export async function askService<Data>(service: string, data: Record<string, unknown> = {}): Promise<Data> {
  const { data: answer } = await send<Partial<Answer<Data>> | undefined>({
    url: `/simulated/${service}`,
    method: 'POST',
    header: {},
    data,
    timeout: 10_000,
  })
  if (answer?.code !== 0) throw new Error(answer?.message || '服务暂时无法使用')
  return answer.data as Data
}
