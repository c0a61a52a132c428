import { expect, it } from 'vitest'
import { safeSource } from './safe-source'

it.each([
  ['http://v.example:8080/a.mp4', 'https://v.example:8080/a.mp4'],
  ['https://v.example/a.mp4', 'https://v.example/a.mp4'],
  ['http://v.example/a.mp4?from=https', 'http://v.example/a.mp4?from=https'],
  ['//v.example:8080/a.mp4', '//v.example:8080/a.mp4'],
])('asks for %s at %s', (video_url, address) => expect(safeSource({ video_type: 2, video_url }).video_url).toBe(address))
