import { signedIn, type Call, type Handler } from '../frame/endpoints'
import { refuse, type Body } from '../frame/reply'
import type { World } from '../world'
import { shops, type Shop } from './shops'

export const shopOwnedBy = (world: World, userId: number): Shop | undefined => (userId ? shops(world).all.find(({ user_id }) => user_id === userId) : undefined)

/** For whoever runs a shop in the app. Some calls name it with `store_id`, others mean the caller's own: neither gives away another one. */
export const forOwner = (answer: (call: Call & { shop: Shop }) => Body | Promise<Body>): Handler =>
  signedIn((call) => {
    const shop = shopOwnedBy(call.world, call.userId)
    const asked = call.params.number('store_id')
    return shop && (!asked || asked === shop.id) ? answer({ ...call, shop }) : refuse('您不是该店铺的店主')
  })
