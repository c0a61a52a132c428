import { backTo, openPages, switchTab } from '@/runtime/navigation'

/** The local shops, from wherever the claim began. */
export function returnToShops() {
  const opened = (['/pagesC/life/index', '/pagesC/life-beauty/index'] as const).find((path) => openPages().some((page) => page.path === path))
  if (opened) backTo(opened)
  else switchTab('/pages/index/index')
}
