import type { AccountsCalls } from './accounts'
import type { CampaignCalls } from './campaign'
import type { CategoryCalls } from './category'
import type { ContentCalls } from './content'
import type { DiaryCalls } from './diary'
import type { GoodsCalls } from './goods'
import type { HomeCalls } from './home'
import type { HospitalCalls } from './hospital'
import type { MerchantCalls } from './merchant'
import type { MessageCalls } from './message'
import type { OrderCalls } from './order'
import type { PartnerCalls } from './partner'
import type { PointsCalls } from './points'
import type { ShopCalls } from './shop'
import type { Reply } from './reply'

/**
 * What the app and its server have agreed on: each call, what it is sent and what it gives.
 * A call without `sends` takes nothing; one without `gives` tells only whether it was done.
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

export type CallName = keyof Contract
export type Method = 'GET' | 'POST' | 'DELETE'

/** The paths that a method knows. */
export type PathOf<Verb extends Method> = CallName extends infer Name ? (Name extends `${Verb} ${infer Path}` ? Path : never) : never
export type NameOf<Verb extends Method, Path extends string> = Extract<`${Verb} ${Path}`, CallName>

export type Sends<Name extends CallName> = Contract[Name] extends { sends: infer Sent } ? Sent : Nothing
export type Gives<Name extends CallName> = Contract[Name] extends { gives: infer Given extends object } ? Given : Reply

type Nothing = Record<never, never>
