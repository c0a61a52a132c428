/*
 * Keeps the state of the tab bar in one module-wide place: dots and badges by tab path, and
 * whether the bar shows. The readers look into reactive collections, so what is drawn from them
 * follows each change.
 */
import { reactive, ref } from 'vue'

const dots = reactive(new Set<string>())
const badges = reactive(new Map<string, string>())
export const tabBarShown = ref(true)

export const showTabDot = (path: string) => void dots.add(path)
export const hideTabDot = (path: string) => void dots.delete(path)
/**
 * An empty text removes the entry, so `badgeOf` then gives undefined.
 */
export const setTabBadge = (path: string, text: string) => (text ? void badges.set(path, text) : void badges.delete(path))
export const setTabBarShown = (shown: boolean) => void (tabBarShown.value = shown)

export const hasDot = (path: string) => dots.has(path)
export const badgeOf = (path: string) => badges.get(path)
