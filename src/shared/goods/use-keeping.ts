import { getGoodsInfo, saveGoodsFavorite } from '@/api/goods'
import { goodsfavorite, lifebeautyGooddetail } from '@/api/local-shop'
import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { toggleTo } from '@/shared/changes/toggle-to'
import { useChange } from '@/shared/changes/use-change'

type GoodsKind = '医美' | '生美'

interface Kind {
  toggle: (id: Id) => Promise<HttpReply<Reply & { kept?: boolean }>>
  look: (id: Id) => Promise<unknown>
}

const flag = (value?: boolean | number) => (value === undefined ? undefined : !!value)

/** A clinic's treatments and the services of local shops may have the same ids: each kind has its own endpoints. */
const kinds: Record<GoodsKind, Kind> = {
  医美: {
    async toggle(goods_id) {
      const answer = await saveGoodsFavorite({ goods_id })
      return { ...answer, data: { ...answer.data, kept: flag(answer.data.data?.favorite) } }
    },
    look: async (goods_id) => (await getGoodsInfo({ goods_id })).data.data?.favorite,
  },
  生美: {
    async toggle(id) {
      const answer = await goodsfavorite({ id })
      const { code, data, message } = answer.data
      // The app has words of its own for what was done
      return { ...answer, data: { code, data, message: code === 0 ? '' : message, kept: flag(data?.isfavorite) } }
    },
    look: async (id) => (await lifebeautyGooddetail({ id })).data.data?.isfavorite,
  },
}

export interface KeptGoods {
  id: Id
  kind: GoodsKind
}

/** Puts goods among the favourites (true), or takes them out. `changed` hears how it stands then. */
export const useKeeping = (changed: (kept: boolean, goods: KeptGoods) => unknown) =>
  useChange({
    rule: 'asks',
    isDone: async ({ id, kind }, wanted) => !!(await kinds[kind].look(id)) === wanted,
    send: ({ id, kind }: KeptGoods, wanted: boolean) =>
      toggleTo(
        () => kinds[kind].toggle(id),
        ({ kept }) => kept === !wanted,
      ),
    done({ reply, words }, goods, wanted) {
      const kept = reply?.kept ?? wanted
      if (kept === wanted) msg(words || (kept ? '收藏成功' : '取消收藏成功'))
      changed(kept, goods)
    },
  })
