import { askService } from './simulated/services'
import { choose } from './simulated/sheet'

export type PaymentProvider = 'wxpay' | 'alipay'
/** "unknown": nobody heard from the provider, who may have the money. */
export type PaymentResult = 'success' | 'failure' | 'cancel' | 'unknown'

/** `orderInfo` is what the server made for this provider; the app hands it on as it came. */
export type Pay = (provider: PaymentProvider, orderInfo: unknown) => Promise<PaymentResult>

const names: Record<PaymentProvider, string> = { wxpay: '微信支付', alipay: '支付宝支付' }

const simulatedPay: Pay = async (provider, orderInfo) => {
  const order = { provider, order_info: orderInfo }
  const bill = await askService<{ title: string; amount: number }>('bill', order).catch(() => undefined)
  // Nobody was asked for money yet
  if (!bill) return 'failure'
  const { choice } = await choose({
    title: names[provider],
    figure: `¥${bill.amount.toFixed(2)}`,
    text: `${bill.title}\n不会真的扣款`,
    buttons: [
      { value: 'success', text: '支付成功' },
      { value: 'failure', text: '支付失败' },
      { value: 'cancel', text: '取消支付' },
    ],
  })
  if (choice === 'success') await askService('pay', order)
  return choice as PaymentResult
}

/** Never rejects. */
export const pay: Pay = async (provider, orderInfo) => {
  try {
    return await (window.LumiveyShell?.pay ?? simulatedPay)(provider, orderInfo)
  } catch {
    return 'unknown'
  }
}
