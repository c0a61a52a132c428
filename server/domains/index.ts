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
import { member } from './member'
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
export const endpoints: Endpoint[] = [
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
  ...member,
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
