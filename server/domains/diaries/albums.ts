import type { Diary } from '../../records/diaries'
import { projectNames } from '../../records/projects'
import { treatments } from '../../records/treatments'
import type { World } from '../../world'

/** An album gathers what a member wrote about one project, and has its number. */
const albumOf = (world: World, { goods_id }: Diary): number | undefined => treatments(world).find(goods_id)?.project_id

export const isInAlbum = (world: World, diary: Diary, album: number): boolean => albumOf(world, diary) === album

export const albumsOf = (world: World, diaries: Diary[]): { id: number; name: string }[] =>
  projectNames(world, Array.from(new Set(diaries.flatMap((diary) => albumOf(world, diary) ?? []))))
