import { top } from './stack'

export { linkTo, push, pushLink, redirect, relaunch, back, backTo, switchTab, navigationOf, pressBack, openPages } from './stack'

/** Path of the page on top, without the leading slash. */
export const topRoute = () => top.value?.path.slice(1) ?? ''
