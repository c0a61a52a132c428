import eventSeeds from '../content/events.json' with { type: 'json' }
import type { World } from '../world'
import { seeded } from './table'
import { dateText, day } from './times'

/** To what a clinic invites people: an open day, a lesson. Nothing is paid. */
export interface ClinicEvent {
  id: number
  company_id: number
  title: string
  image: string
  /** HTML. */
  desc: string
  /** Milliseconds. */
  starts_at: number
  ends_at: number
}

export const events = seeded(eventSeeds, ({ starts_in_days, ends_in_days, ...event }, world): ClinicEvent => ({
  ...event,
  starts_at: world.startedAt + starts_in_days * day,
  ends_at: world.startedAt + ends_in_days * day,
}))

/** In a list, and beside a sign-up's code. */
export const eventRow = ({ id, title, image, starts_at, ends_at }: ClinicEvent) => ({
  id,
  title,
  image_url: image,
  use_start_date: dateText(starts_at),
  use_end_date: dateText(ends_at),
})

export const eventsOf = (world: World, clinicId: number) =>
  events(world).all.filter(({ company_id, ends_at }) => company_id === clinicId && ends_at > world.now())
