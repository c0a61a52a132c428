/*
 * Joins the endpoints of the domains into one list and checks that list against the API contract
 * at compile time. The verbs and paths are read from the types of the endpoints, and what the
 * contract names beyond them has to be listed in `answeredElsewhere`. A call can thus be neither
 * forgotten nor listed there while a domain answers it, `POST /upload` aside, which is left out by
 * hand.
 */
import type { CallName } from '@/api/contract'
import type { Endpoint } from '../frame/endpoints'
import { accounts } from './accounts'
import { addresses } from './addresses'
import { articleEndpoints } from './articles'
import { bookingEndpoints } from './bookings'
import { campaigns } from './campaigns'
import { catalog } from './catalog'
import { chat } from './chat'
import { clientBookEndpoints } from './client-book'
import { clinicEndpoints } from './clinics'
import { commentEndpoints } from './comments'
import { consultationEndpoints } from './consultations'
import { coupons } from './coupons'
import { diaryEndpoints } from './diaries'
import { doctorEndpoints } from './doctors'
import { feedEndpoints } from './feed'
import { general } from './general'
import { goods } from './goods'
import { home } from './home'
import { marks } from './marks'
import { memberPages } from './members'
import { shopOffice } from './merchant'
import { noticeEndpoints } from './notices'
import { orders } from './orders'
import { partnerEndpoints } from './partners'
import { pointsEndpoints } from './points'
import { prizes } from './prizes'
import { publishing } from './publishing'
import { questionEndpoints } from './questions'
import { search } from './search'
import { shopsForCustomers } from './shops'
import { signUpEndpoints } from './sign-ups'
import { simulated } from './simulated'
import { walletEndpoints } from './wallets'

/** Every domain's endpoints: one line each. */
export const endpoints = [
  ...simulated,
  ...accounts,
  ...addresses,
  ...articleEndpoints,
  ...bookingEndpoints,
  ...campaigns,
  ...catalog,
  ...chat,
  ...clientBookEndpoints,
  ...clinicEndpoints,
  ...commentEndpoints,
  ...consultationEndpoints,
  ...coupons,
  ...diaryEndpoints,
  ...doctorEndpoints,
  ...feedEndpoints,
  ...general,
  ...goods,
  ...home,
  ...marks,
  ...memberPages,
  ...shopOffice,
  ...noticeEndpoints,
  ...orders,
  ...prizes,
  ...pointsEndpoints,
  ...publishing,
  ...questionEndpoints,
  ...search,
  ...shopsForCustomers,
  ...signUpEndpoints,
  ...walletEndpoints,
  ...partnerEndpoints,
]

/**
 * Turns the union of endpoint types into a union of names, such as `GET /index/category`. `infer
 * One` makes the inner condition run for each member of the union by itself. This works as long as
 * the domains' lists keep their literal paths: a list annotated as plain `Endpoint[]` would lose
 * the names of its calls. When a call from `answeredElsewhere` gets an endpoint here, its name
 * leaves the required keys and the compiler objects to the leftover entry; a new name in the
 * contract without an endpoint is reported as a missing key.
 */
type Answered = (typeof endpoints)[number] extends infer One ? (One extends Endpoint<infer Verb, infer Path> ? `${Verb} ${Path}` : never) : never

/** The calls that only the company's server answers. Here they are refused politely; a new call belongs into a domain. */
export const answeredElsewhere: Record<Exclude<CallName, Answered | 'POST /upload'>, true> = {
  'GET /activity_company/reserve': true,
  'POST /activity_company/reserve_del': true,
  'POST /activity_company/reserve_off': true,
  'POST /category/next': true,
  'GET /china_area/get_city': true,
  'GET /doctor/get_info': true,
  'GET /headlines': true,
  'GET /life_beauty/technician_type': true,
  'POST /lifebeauty/pay_mini': true,
  'GET /lifebeauty/smgooddetail': true,
  'GET /lottery/lottery_win': true,
  'POST /order_list': true,
  'POST /pay_mini': true,
  'POST /register': true,
  'POST /share/accumulation': true,
  'POST /smallProgramLogin': true,
  'GET /tianapi_article/index': true,
  'GET /userinfo': true,
  'POST /wechat/jssdk_config': true,
  'POST /wechat_mini_program/get_user_info': true,
}
