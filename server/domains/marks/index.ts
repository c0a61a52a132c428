import { favorites } from './favorites'
import { follows } from './follows'
import { footprints } from './footprints'
import { likes } from './likes'

/** What members keep, follow, like and have looked at. */
export const marks = [...favorites, ...follows, ...footprints, ...likes]
