import type { Token, UserInfo } from '@/api/types/accounts'
import type { Id, TextPage } from '@/api/types/common'
import type { ShopTitle } from '@/features/merchant/technicians/shop-title'
import type { ProjectPath } from '@/shared/categories/project-path'
import type { Doubt } from '@/shared/changes/doubts'
import type { LocationRecord } from '@/shared/location/record'
import type { AddedProject } from '@/shared/questions/added-projects'
import type { AwaitedPayment } from '@/shared/payment/awaited-payments'
import type { GuestFootprint } from '@/shared/visits/footprints'

declare module '@/phone/storage' {
  /** What the app keeps on the phone. A browser's windows share it: what one page hands to another one stands in `pages.ts`. */
  interface Stored {
    // Who is logged in
    _token: Token
    userInfo: Partial<UserInfo>
    setVidewStatus: number | string
    /** The social account that waits for its phone number, as JSON. */
    otherInfos: string
    /** Where a login began: see `use-arrival.ts`. */
    intoType: string
    couponId: Id

    // This phone
    launchFlag: boolean | number | string
    uniqueValue: string
    /** Empty until the phone was located, or a city chosen. */
    currentLocation: LocationRecord | ''
    versionData: { appVersion: string }
    wifiAutoStatus: string
    inviteExplainData: TextPage
    technicianCate: ShopTitle

    // What was looked for and seen
    OldKeys: string[]
    footprint: GuestFootprint[]
    askProjectList: AddedProject[]
    projectData: ProjectPath

    // Drafts of the editors, for each member apart
    [createAddImg: `createAddImg.${string}`]: object
    [createArticleInfo: `createArticleInfo.${string}`]: object
    [createDairy: `createDairy.${string}`]: object

    /** What was sent without an answer, for each member apart. */
    [doubts: `doubts.${string}`]: Doubt[]
    /** Payments that the server has yet to hear of, for each payer apart. */
    [payments: `payments.${string}`]: AwaitedPayment[]

    // On its way from page to page
    /** Goods records as JSON. */
    goodsList: string
  }
}
