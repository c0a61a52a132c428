import { computed, shallowRef, watch } from 'vue'
import { topicInfo } from '@/api/home'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { readLocation } from '@/shared/location/record'
import { useRecord } from '@/shared/loading/use-record'

interface Choice {
  city_id?: Id
  /** 1 and 2 sort by what was sold, 3 and 4 by price; the even ones begin with the most. */
  sort?: number
}

/** A page that the company lays out for a while: its blocks, for a city and in an order. */
export function useTopic() {
  const page = usePage()
  const place = readLocation()
  const cityName = shallowRef(place?.name ?? '')
  const choice = shallowRef<Choice>({ city_id: place?.code })
  const topic = useRecord(() => topicInfo({ id: page.query.id, ...choice.value }))

  const blocks = computed(() => topic.data?.topic_info ?? [])
  watch(blocks, (shown) => {
    for (const block of shown) if (block.type === 'info') page.setTitle(block.title)
  })

  /** Without an answer the choice is taken back: the page must not name an order that it does not show. */
  async function ask(next: Choice): Promise<boolean> {
    const before = choice.value
    choice.value = next
    await topic.load()
    if (choice.value !== next || topic.state !== 'failed') return true
    choice.value = before
    msg(topic.failure)
    return false
  }

  const turn = (most: number) => ask({ ...choice.value, sort: choice.value.sort === most ? most - 1 : most })

  async function changeCity({ code, name }: { code: Id; name: string }) {
    const before = cityName.value
    cityName.value = name
    if (!(await ask({ city_id: code }))) cityName.value = before
  }

  return { topic, blocks, choice, cityName, turnSales: () => turn(2), turnPrice: () => turn(4), changeCity }
}
