import { notifications } from '@/api/notification'
import { usePage } from '@/runtime/page'
import { useHandedRecord } from '@/shared/loading/use-handed-record'

/** The notification of this page. No endpoint gives a single one: who came by a link has it looked for among the latest. */
export function useNotice() {
  const { query, handed } = usePage('/pagesA/notice/comment-detail')
  return useHandedRecord(
    () => handed.notification,
    async () => {
      const { data: reply, ...rest } = await notifications({ page: 1, per_page: 20 })
      return { ...rest, data: { ...reply, data: reply.data?.notifications?.find(({ id }) => String(id) === query.id) } }
    },
  )
}
