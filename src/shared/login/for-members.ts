import { defineComponent, h, type Component } from 'vue'

type Page = () => Promise<{ default: Component }>

const framed =
  (frame: Page) =>
  (guestText: string, page: Page): Page =>
  async () => {
    const [{ default: members }, { default: content }] = await Promise.all([frame(), page()])
    // Right after a reload iPhones answer before the page is there: then the app asks again
    return { default: content && defineComponent(() => () => h(members, { guestText }, () => h(content))) }
  }

/** A page that needs a user: it is made anew for each login. Guests read `guestText`, and can log in. */
export const forMembers = framed(() => import('./MembersOnly.vue'))
/** The same with the campaign at the page's edge. */
export const forMembersWithCampaign = framed(() => import('@/shared/activity/MembersPage.vue'))
