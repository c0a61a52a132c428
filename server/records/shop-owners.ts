import type { CallName } from '@/api/contract'
import { signedIn, type Answering, type Call, type Handler } from '../frame/endpoints'
import { refuse } from '../frame/reply'
import type { World } from '../world'
import { shops, type Shop } from './shops'

export const shopOwnedBy = (world: World, userId: number): Shop | undefined => (userId ? shops(world).all.find(({ user_id }) => user_id === userId) : undefined)

/** The shop that the caller runs. Some calls name it with `store_id`, others mean the caller's own: neither gives away another one. */
export function ownShop({ world, userId, params }: Call): Shop | undefined {
  const shop = shopOwnedBy(world, userId)
  const asked = params.number('store_id')
  return !asked || asked === shop?.id ? shop : undefined
}

/** For whoever runs a shop in the app. */
export const forOwner = <Name extends CallName>(answer: Answering<Name, { shop: Shop }>): Handler<Name> =>
  signedIn<Name>((call) => {
    const shop = ownShop(call)
    return shop ? answer({ ...call, shop }) : refuse('您不是该店铺的店主')
  })
