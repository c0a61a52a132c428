import { get, type Endpoint } from '../../frame/endpoints'
import { ok, pagedInside, pageOf } from '../../frame/reply'
import { askedShops, shopFilters } from '../../records/shop-search'
import { shopRow } from '../../records/shops'
import { hot } from './hot'
import { results } from './results'
import { suggestions } from './suggestions'

export const search: Endpoint[] = [
  ...hot,
  ...results,
  suggestions,

  /** With `prepare` it answers what the filter bar offers. */
  get('/lifebeauty/storelist', (call) => {
    if (call.params.number('prepare')) return ok(shopFilters(call.params.number('city_id')))
    const page = pageOf(askedShops(call.world, call.params), call.params)
    return pagedInside({ ...page, rows: page.rows.map((shop) => shopRow(call, shop)) })
  }),
]
