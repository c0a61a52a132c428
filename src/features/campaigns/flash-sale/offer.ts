import type { FlashSaleGoods } from '@/api/types/campaign'
import { toBuy, type CampaignOffer } from '@/shared/campaign/offer'

/** Only 0 and 1 say whether somebody can buy: anything else has no button. */
const buyable: Record<number, boolean> = { 0: false, 1: true }

export function flashOffer(goods: FlashSaleGoods): CampaignOffer {
  const { start_time = -1, end_time = 0 } = goods.seckillInfo ?? {}
  const open = buyable[Number(goods.can_buy)]
  return {
    name: goods.name,
    picture: goods.image_url,
    gallery: goods.gallery,
    video: goods.video,
    cover: goods.video_img,
    html: goods.desc,
    price: goods.seckill_price,
    oldPrice: goods.reserve_price ? goods.sale_price : undefined,
    deposit: goods.reserve_price,
    balance: goods.leftover_price,
    left: Number(start_time) === 0 && Number(end_time) !== 0 ? Number(end_time) : undefined,
    state: goods.btn_text || (open ? toBuy : undefined),
    open,
  }
}
