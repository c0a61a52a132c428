import { post } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { areas } from './areas'
import { dental } from './dental'
import { feed } from './feed'
import { showcase } from './showcase'
import { topics } from './topics'
import { welcome } from './welcome'

export const home = [
  ...showcase,
  ...feed,
  ...areas,
  ...welcome,
  ...dental,
  topics,

  /** Statistics of what was tapped. Nobody reads them here. */
  post('/utm', () => ok()),
]
