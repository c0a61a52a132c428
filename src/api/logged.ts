/** Notes in the log what a call is about to send, as it was handed over. Only for records without anything secret. */
/* @__NO_SIDE_EFFECTS__ */
export const logged =
  <Sent extends object[], Result>(name: string, call: (...sent: Sent) => Result) =>
  (...sent: Sent) => {
    console.info(name, { ...sent[0] })
    return call(...sent)
  }
