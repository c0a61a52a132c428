import { randomUUID } from 'node:crypto'
import written from '../content/doctor-posts.json' with { type: 'json' }
import { perWorld, type World } from '../world'
import { doctors, type Doctor } from './doctors'
import { projects } from './projects'
import { day, daysAgo, hour, minute } from './times'

/** What a doctor wrote on the microblog. */
export interface DoctorPost {
  text: string
  pictures: string[]
  /** Milliseconds. */
  at: number
}

/** Few have an account there. */
const isLinked = ({ id }: Doctor) => id % 4 === 1

/** Each account is read with a token of its own, which only this server's stand-in for the microblog knows. */
const accounts = perWorld(
  (world) =>
    new Map(
      doctors(world)
        .all.filter(isLinked)
        .map(({ id }) => [id, randomUUID()]),
    ),
)

export const tokenOf = (world: World, doctorId: number): string | undefined => accounts(world).get(doctorId)

export function accountBehind(world: World, token: string): Doctor | undefined {
  const [id] = Array.from(accounts(world)).find(([, known]) => known === token) ?? []
  return id === undefined ? undefined : doctors(world).find(id)
}

/** Doctors write in the evening. */
const evening = (time: number, index: number) => Math.floor(time / day) * day + 12 * hour + ((index * 37) % 150) * minute + index * 1700

/** The newest first. The first doctor writes about everything, the others answer what people ask about their work. */
export function postsOf(world: World, doctor: Doctor): DoctorPost[] {
  if (doctor.id === 1) return written.map(({ days_ago, ...post }, index) => ({ ...post, at: evening(daysAgo(world, days_ago), index) }))
  const answers = doctor.project_ids.flatMap((id) => {
    const project = projects(world).find(id)
    return (project?.detail.faq ?? []).map(({ problem, answer }) => `有人问：“${problem}”\n${answer}`)
  })
  return answers.map((text, index) => ({
    text,
    pictures: Array.from({ length: (doctor.id + index) % 3 }, (_, place) => `treatment/${((doctor.id + index * 5 + place) % 30) + 1}.jpg`),
    at: evening(daysAgo(world, 2 + doctor.id / 7 + index * 9), doctor.id + index),
  }))
}
