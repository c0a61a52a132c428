import { computed, watch } from 'vue'
import { topicInfo } from '@/api/home'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { usePage } from '@/runtime/page'
import { queryOf } from '@/shared/filters/query-of'
import { currentCity, type ListedCity } from '@/shared/location/record'
import { useRecord } from '@/shared/loading/use-record'

interface Choice {
  city: ListedCity
  /** 1 and 2 sort by what was sold, 3 and 4 by price; the even ones begin with the most. */
  sort?: number
}

/** A page that the company lays out for a while: its blocks, for a city and in an order. */
export function useTopic() {
  const page = usePage('/pagesB/topic_info/index')
  const choice = useKept<Choice>('choice', { city: currentCity() })
  const topic = useRecord(() => topicInfo({ id: page.query.id ?? '', ...queryOf(choice.value) }))

  const blocks = computed(() => topic.data?.topic_info ?? [])
  watch(blocks, (shown) => {
    for (const block of shown) if (block.type === 'info') page.setTitle(block.title)
  })

  /** Without an answer the choice is taken back: the page must not name an order that it does not show. */
  async function ask(next: Choice) {
    const before = choice.value
    choice.value = next
    await topic.load()
    if (choice.value !== next || topic.state !== 'failed') return
    choice.value = before
    msg(topic.failure)
  }

  const turn = (most: number) => ask({ ...choice.value, sort: choice.value.sort === most ? most - 1 : most })

  return { topic, blocks, choice, turnSales: () => turn(2), turnPrice: () => turn(4), changeCity: (city: ListedCity) => ask({ city }) }
}
