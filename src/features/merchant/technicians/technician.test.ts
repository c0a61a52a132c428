import { expect, it } from 'vitest'
import { fieldsOf, saysTheSame } from './technician'

const record = { name: '林小屿', image: 'avatar/1.jpg', job: '店长', working_time: 11, good_at: '敏感肌护理', desc: '从学徒做到自己开店。' }
const loaded = fieldsOf(record)

it('is known again in the server’s own writing', () => {
  expect(saysTheSame({ ...loaded, name: '林小屿 ', working_time: '11' }, record)).toBe(true)
  expect(saysTheSame({ ...loaded, image: 'upload/2.jpg' }, record)).toBe(false)
})
