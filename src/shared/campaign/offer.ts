import type { GroupGoods } from '@/api/types/campaign'
import type { Decimal } from '@/api/types/common'
import { told } from '../cards/told'

/** What a campaign's pages show, from the detail to the order, whichever kind of campaign it is. */
export interface CampaignOffer {
  name: string
  /** On the order. */
  picture?: string | null
  gallery?: readonly (string | null)[] | null
  video?: string | null
  cover?: string | null
  /** The description as HTML. */
  html?: string | null
  price: Decimal
  /** What it costs without the campaign. */
  oldPrice?: Decimal | null
  /** What is paid in the app. */
  deposit?: Decimal | null
  /** What is left to pay at the clinic. */
  balance?: Decimal | null
  /** Seconds until it ends; null when it has no end. Undefined: it does not run, and `state` takes the place of the countdown. */
  left?: number | null
  /** The state in the server's words: the main button carries them too. Who can buy reads it also from a server that says nothing. */
  state?: string
  /** Whether this person can buy now. Undefined: there is no button at all. */
  open?: boolean
}

/** What the button says where the server doesn't. */
export const toBuy = '立即购买'

/** How many bought it together, for the order. An older record may not tell. */
export const boughtBy = ({ groupon_count }: Partial<GroupGoods>) => told`${groupon_count}人拼团`

/** A group buy, of the platform or of a clinic. */
export function groupOffer(goods: GroupGoods): CampaignOffer {
  const runs = Number(goods.status) === 1
  const open = runs && Number(goods.if_buy) === 0
  const seconds = Number(goods.expire_time ?? -1)
  return {
    name: goods.goods_name,
    picture: goods.goods_image,
    gallery: goods.goods_gallery,
    video: goods.goods_video,
    cover: goods.goods_video_img,
    html: goods.goods_desc,
    price: goods.groupon_price,
    oldPrice: goods.reserve_price ? goods.sale_price : undefined,
    deposit: goods.reserve_price,
    balance: goods.hosp_price,
    left: !runs ? undefined : seconds === -1 ? null : seconds,
    state: goods.btn_show || (open ? toBuy : undefined),
    open,
  }
}
