import { bindingInfo, bindingThird, untyingThird } from '@/api/social-login'
import type { SocialIdentity, SocialProvider } from '@/phone/social-login'
import { msg } from '@/runtime/feedback'
import { useOnce } from '@/shared/changes/use-once'
import { useServerSwitch } from '@/shared/forms/use-server-switch'
import { identify, identityFields } from '@/shared/login/social-login'

/** The social accounts that the user can log in with. An answer without a list is one without accounts. */
export async function boundAccounts() {
  const reply = await bindingInfo()
  return { ...reply, data: { ...reply.data, data: reply.data.data ?? [] } }
}

/** Whether the user may log in with an account of this provider, as `on` says; the switch binds and unbinds it. */
export function useBinding(provider: SocialProvider) {
  let identity: SocialIdentity | undefined

  const binding = useServerSwitch({
    immediate: false,
    async read() {
      const { data: reply } = await boundAccounts()
      if (reply.code !== 0) throw reply
      return reply.data.some(({ type }) => type === provider)
    },
    send: (on) => (on && identity ? bindingThird({ ...identityFields(identity), name: identity.name }) : untyingThird({ type: provider })),
    refusal: (on) => (on ? '绑定失败，请重试' : '解绑失败，请重试'),
    done: (on) => on || msg('解绑成功'),
  })

  const { busy, run: toggle } = useOnce(async (on: boolean) => {
    binding.on.value = on
    identity = on ? await identify(provider) : undefined
    if (on && !identity) binding.on.value = false
    else await binding.toggle(on)
  })

  return { ...binding, busy, toggle }
}
