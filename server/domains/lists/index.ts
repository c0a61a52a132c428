import type { Endpoint } from '../../frame/endpoints'
import { favorites } from './favorites'
import { follows } from './follows'
import { footmarks } from './footmarks'
import { likes } from './likes'

/** What members keep, follow, like and have looked at. */
export const lists: Endpoint[] = [...favorites, ...follows, ...footmarks, ...likes]
