import { watch } from 'vue'
import { grouponsSituation } from '@/api/group-buy'
import { onShare, usePage } from '@/runtime/page'
import { useStoredGoods } from '@/shared/campaign/group-goods'
import { useLoginGuard } from '@/shared/login/guard'
import { pictureAddress } from '@/shared/picture'
import { useRecord } from '@/shared/use-record'
import { useSession } from '@/store/session'

/** The group that the member has bought into, for the pages that follow the payment and those behind "我的拼团". */
export function useOwnGroup({ named = false }: { /** The purchase says which group it is; otherwise it is the member's newest. */ named?: boolean } = {}) {
  const page = usePage()
  const { type = '' } = page.query
  const goods = useStoredGoods()
  const session = useSession()
  useLoginGuard()

  const group = useRecord(() => grouponsSituation({ groupon_id: goods.value.id, type, ...(named && { group_id: goods.value.group_id }) }))
  watch(
    () => session.userInfo.id,
    () => {
      group.clear()
      void group.load()
    },
  )

  const invited = () => ({ id: goods.value.id, user_id: group.data?.owner_id })
  onShare(() => ({
    title: goods.value.goods_name,
    path: `/pagesA/goods-seckill/join-group?id=${invited().id}&user_id=${invited().user_id}`,
    imageUrl: pictureAddress(goods.value.goods_image),
  }))

  return {
    goods,
    group,
    showShare: () => page.push('/pagesA/goods-seckill/share', { ...invited(), from: goods.value.from, payed: 1 }),
  }
}
