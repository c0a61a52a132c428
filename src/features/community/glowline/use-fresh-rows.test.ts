import { effectScope, reactive, ref } from 'vue'
import { expect, it, vi } from 'vitest'
import type { ContentItem } from '@/api/types/content'
import { tellMark } from '@/shared/changes/marks'
import type { PagedList } from '@/shared/loading/use-paged-list'
import { useFreshRows } from './use-fresh-rows'

vi.mock('@/runtime/page', () => ({ onShow: () => {} }))
vi.mock('@/store/session', () => ({ useSession: () => ({ userInfo: {} }) }))

const rows = (): ContentItem[] => [
  { id: 1, type: 1, title: '', like_id: null, like_num: 3, creator_id: 8, creator: { name: '小林', follow_state: 0 } },
  { id: 2, type: 1, title: '', like_id: null, like_num: 5, company_id: 8, company: { name: '澜屿' } },
]

it('shows what was liked and followed elsewhere, also when older rows arrive after it', () => {
  const list = reactive({ rows: rows(), state: 'more' as PagedList<ContentItem>['state'], reload: vi.fn(), more: vi.fn() })
  const shown = ref(false)
  const scope = effectScope()
  scope.run(() => useFreshRows(list, () => shown.value, 'post'))

  tellMark({ of: 'author', type: 0, id: 8, followed: 1 })
  tellMark({ of: 'diary', id: 2, like_id: 1, like_num: 9 })
  expect(list.rows.map(({ focu_state }) => focu_state)).toEqual([1, undefined])

  list.state = 'loading'
  tellMark({ of: 'post', id: 2, like_id: 1, like_num: 6 })
  list.rows = rows()
  list.state = 'more'
  expect(list.rows.map(({ like_id, like_num }) => [like_id, like_num])).toEqual([
    [null, 3],
    [1, 6],
  ])
  scope.stop()
})
