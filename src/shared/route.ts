import { defineComponent, h } from 'vue'
import type { Route as Page } from '@/runtime'

/** A page that needs a user. It is made anew for each login. */
interface ForMembers {
  /** What guests read in its place, above a button to log in. */
  guestText: string
  /** A campaign may stand at its edge. Other pages hold an `<Activity />` for that. */
  campaign?: true
}
type ForAll = { [Field in keyof ForMembers]?: undefined }

export type Route = Page & (ForMembers | ForAll)

const frame = () => import('@/shared/activity/MembersPage.vue')

/** The page as it is drawn, with the frame that its route asks for. */
export function framed(route: Route): Page {
  const { guestText, campaign, component } = route
  if (!guestText) return route
  return {
    ...route,
    personal: true,
    async component() {
      const [{ default: MembersPage }, { default: content }] = await Promise.all([frame(), component()])
      // Right after a reload iPhones answer before the page is there: then the app asks again
      return { default: content && defineComponent(() => () => h(MembersPage, { guestText, campaign }, () => h(content))) }
    },
  }
}
