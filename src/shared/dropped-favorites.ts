import { shallowReactive } from 'vue'

/** Goods that stopped being a favourite on their own page, as "医美 12" or "生美 12". The list of favourites may lie under it and still show them. */
export const droppedFavorites = shallowReactive(new Set<string>())
