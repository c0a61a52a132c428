import type { CallData } from './request'

/** Notes in the log what a call is about to send, as it was handed over. Only for records without anything secret. */
/* @__NO_SIDE_EFFECTS__ */
export const logged =
  <Result>(name: string, call: (data?: CallData) => Result) =>
  (data?: CallData) => {
    console.info(name, { ...data })
    return call(data)
  }
