/*
 * Serves the dental channel: its picture slots, its groups, a few questions and its merchants. The
 * branch and its groups are looked up once when the module loads, and both the icons and the
 * category list are built from them, so their order stays the same. Merchants come from the
 * general feed, narrowed to the chosen group or, failing that, to the whole branch.
 */
import { get } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { ad, slot } from '../../records/ads'
import { findCategory, projectsIn } from '../../records/categories'
import { projects } from '../../records/projects'
import { merchants } from './feed'

const dentalBranch = 17
const branch = findCategory(dentalBranch)
/**
 * Without the branch the groups are empty: the category list is then empty too, and the icons keep
 * their pictures but have empty titles.
 */
const groups = branch?.child ?? []

/** For the first groups, in their order: the app finds the group by the icon's place. */
const icons = ['drop', 'sun', 'smile', 'tooth']

/**
 * Each icon's `description` is its place in the list as text, '0' to '3', so reordering the icons
 * or the groups changes which group an icon stands for.
 */
const slots = {
  cavity_HEAD: slot(
    ...icons.map((icon, index) => ({
      image: `icon/${icon}.png`,
      title: groups[index]?.name ?? '',
      url: `/pages/goods/project-list?category_id=${dentalBranch}`,
      description: String(index),
    })),
  ),
  cavity_A: slot(ad('tooth', '/pages/goods/list?category_id=1701', '洗牙从这儿起'), ad('align', '/pages/goods/list?category_id=1703', '牙齿排整齐')),
  cavity_B: slot(ad('white-teeth', '/pages/goods/list?category_id=1702', '牙齿美白')),
  cavity_C: slot(ad('implant', '/pages/goods/list?category_id=1704', '缺牙修复')),
  cavity_D: slot(ad('near-dentist', '/pagesA/index/map', '附近的牙科')),
  cavity_E: slot(
    ad('decay', '/pages/wiki/wiki-detail?id=60', '蛀牙'),
    ad('wisdom-tooth', '/pages/wiki/wiki-detail?id=59', '智齿'),
    ad('braces', '/pages/wiki/wiki-detail?id=57', '牙缝'),
  ),
}

/** The dental channel. */
export const dental = [
  get('/oral/ads', () => ok(slots)),
  get('/oral/category', () => ok(groups.map(({ id, name }) => ({ id, name })))),

  get('/oral/faq', ({ world }) => {
    // Projects without a record drop out before the cut to four, so they do not take up a place.
    const known = (branch ? projectsIn(branch) : []).flatMap((id) => projects(world).find(id) ?? [])
    return ok(known.slice(0, 4).map(({ id, detail }) => ({ faq: detail.faq[0]?.problem ?? '', project_id: id })))
  }),

  /** The channel shows a single page of merchants, so it is a long one. */
  get('/oral/primes_company', (reader) => merchants(reader, findCategory(reader.params.number('catalog_id'), groups) ?? branch, 20)),
]
