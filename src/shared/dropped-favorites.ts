import { shallowReactive } from 'vue'

/** Treatments that stopped being a favourite on their own page. The list of favourites may lie under it and still show them. */
export const droppedFavorites = shallowReactive(new Set<string>())
