import type { AccountsCalls } from './types/accounts'
import type { CampaignCalls } from './types/campaign'
import type { CategoryCalls } from './types/category'
import type { ContentCalls } from './types/content'
import type { DiaryCalls } from './types/diary'
import type { GoodsCalls } from './types/goods'
import type { HomeCalls } from './types/home'
import type { HospitalCalls } from './types/hospital'
import type { MerchantCalls } from './types/merchant'
import type { ChatFrame, MessageCalls, NoticeContent } from './types/message'
import type { OrderCalls } from './types/order'
import type { PartnerCalls } from './types/partner'
import type { PointsCalls } from './types/points'
import type { ShopCalls } from './types/shop'
import type { Reply } from './types/reply'

/**
 * What the app and its server have agreed on: each call, what it is sent and what it gives.
 * A call without `sends` takes nothing; one without `gives` tells only whether it was done. `marker` names the field that
 * says so; without one, an answer that refuses nothing is a good one.
 * Any value may be missing from an answer, whatever it promises: `read.ts` says what pages get then.
 */
export interface Contract
  extends
    AccountsCalls,
    CampaignCalls,
    CategoryCalls,
    ContentCalls,
    DiaryCalls,
    GoodsCalls,
    HomeCalls,
    HospitalCalls,
    MerchantCalls,
    MessageCalls,
    OrderCalls,
    PartnerCalls,
    PointsCalls,
    ShopCalls {}

/** What the server sends unasked. */
export interface Unasked {
  frame: ChatFrame
  notice: NoticeContent
}

export type CallName = keyof Contract
export type Method = 'GET' | 'POST' | 'DELETE'

/** The paths that a method knows. */
export type PathOf<Verb extends Method> = CallName extends infer Name ? (Name extends `${Verb} ${infer Path}` ? Path : never) : never
export type CallOf<Verb extends Method, Path extends string> = Extract<`${Verb} ${Path}`, CallName>

export type Sends<Name extends CallName> = Contract[Name] extends { sends: infer Sent } ? Sent : Nothing
export type Gives<Name extends CallName> = Contract[Name] extends { gives: infer Given extends object } ? Given : Reply

type Nothing = Record<never, never>
