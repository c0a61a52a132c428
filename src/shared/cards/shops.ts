import type { ShopEntry } from '@/api/types/shop'
import type { Decimal, Id } from '@/api/types/common'

export interface ShopCardData {
  id: Id
  name: string
  logo?: string | null
  star?: Decimal
  address?: string
  distance?: string
  /** Its services can be booked in the app. */
  bookable?: boolean
  offers?: { name: string; price: Decimal }[]
  /** Says below the offers that the shop has more. */
  more?: boolean
}

/** A distance that reads as nothing, "0m", is none. */
export const knownDistance = (text: string | undefined) => (Number.parseInt(text ?? '', 10) === 0 ? undefined : text)

/** A shop as lists carry it; `more` where a card ends with the hint at further offers. */
export const listedShop = ({ id, name, logo, star, address, loc, goods, popgoods }: ShopEntry, { more = false } = {}): ShopCardData => ({
  id,
  name,
  logo,
  star,
  address,
  distance: knownDistance(loc),
  bookable: !!goods?.length,
  offers: popgoods?.map(({ goods_name, sale_price }) => ({ name: goods_name, price: sale_price })),
  more: more && !!goods?.length,
})

/** A shop that somebody looked at. */
export const visitedShop = (entry: { id: Id; name: string; image_url: string | null; star?: Decimal; address?: string; distance?: string }): ShopCardData => ({
  ...entry,
  logo: entry.image_url,
})
