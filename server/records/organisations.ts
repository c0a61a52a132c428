/*
 * Holds two fixed tables, factories and associations, and turns a row of either into the author
 * block of a post. The kind picks the table and is also the kind under which a follow is looked
 * up, so factory 1 and association 1 are followed separately.
 */
import { isMarked } from './marks'
import type { Reader } from './reader'
import { seeded } from './table'

/** Makers of what clinics use, and associations of the trade. They publish and can be followed, but have no page. */
export interface Organisation {
  id: number
  name: string
  avatar: string
  desc: string
}

/**
 * Pictures follow from the id: factories 1 to 5 get clinic/7.jpg to clinic/11.jpg.
 */
export const factories = seeded(
  [
    { id: 1, name: '岚川光电', desc: '做激光和强脉冲光设备，说明书写到第七版' },
    { id: 2, name: '朴玻生物', desc: '透明质酸原料，每一批都能查到检验报告' },
    { id: 3, name: '见微医疗器械', desc: '射频微针和它的耗材，只卖给有资质的机构' },
    { id: 4, name: '齿间科技', desc: '隐形矫治器：从扫描到第一副要十一天' },
    { id: 5, name: '南风皮肤护理', desc: '术后修护，配方不超过十五种成分' },
  ],
  (seed): Organisation => ({ ...seed, avatar: `clinic/${seed.id + 6}.jpg` }),
)

/**
 * Only even ids get a picture path: 2 has clinic/13.jpg, 4 has clinic/15.jpg.
 */
export const associations = seeded(
  [
    { id: 1, name: '闽南医学美容学会', desc: '每季度一次公开的病例讨论，旁听免费' },
    { id: 2, name: '华东皮肤美容协会', desc: '发布注射和光电项目的操作共识' },
    { id: 3, name: '求美者权益联盟', desc: '帮你看合同、查资质、写投诉信' },
    { id: 4, name: '口腔美学研究会', desc: '把牙齿做得好看之前，先把它治好' },
  ],
  (seed): Organisation => ({ ...seed, avatar: seed.id % 2 ? '' : `clinic/${seed.id + 11}.jpg` }),
)

/**
 * These keys must stay equal to the names in `followKinds`, or follows stored under those names
 * are no longer found here.
 */
export const organisationKinds = { factory: factories, association: associations }

/** As the author of a post. */
export function organisationBrief({ world, userId }: Reader, kind: keyof typeof organisationKinds, id: number) {
  // An unknown id yields undefined instead of a brief, so callers must allow for it.
  // `follow_state` is 1 or 0 for the reader, not for the organisation.
  const found = organisationKinds[kind](world).find(id)
  return found && { id, name: found.name, avatar: found.avatar, logo: found.avatar, follow_state: Number(isMarked(world, 'follow', userId, kind, id)) }
}
