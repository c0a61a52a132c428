import { expect, it } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import { tellForm } from '../pictures/on-their-way'
import FieldCard from './FieldCard.vue'

it('asks for no picture that is on its way', async () => {
  const isSending = ref(false)
  const Pictures = defineComponent(() => {
    tellForm(() => isSending.value)
    return () => h('i')
  })
  const place = document.createElement('div')
  createApp(() => h(FieldCard, { fault: '请上传封面图' }, () => h(Pictures))).mount(place)
  const told = async () => {
    await nextTick()
    return place.querySelector('[role="alert"]')?.textContent
  }
  expect(await told()).toBe('请上传封面图')
  isSending.value = true
  expect(await told()).toBe('图片还没有上传完成')
})
