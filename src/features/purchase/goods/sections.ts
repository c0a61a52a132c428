/** Where the parts that the section tabs lead to begin, in px from the top of the page. */
export interface SectionTops {
  details: number
  evaluations: number
  diaries: number
  /** Only clinics that have purchase notes. */
  notes?: number
  environment: number
}

export const sectionTabs = { none: 0, details: 1, evaluations: 2, notes: 3 } as const
export type SectionTab = (typeof sectionTabs)[keyof typeof sectionTabs]

/** A section counts as reached a little before its top is. */
export const ahead = 100

/** The tab to mark. Between the diaries and the notes, and below the notes, it is none. */
export function sectionAt(scrolled: number, { details, evaluations, diaries, notes, environment }: SectionTops): SectionTab {
  const within = (from: number, to: number) => from - ahead < scrolled && scrolled < to - ahead
  if (within(details, evaluations)) return sectionTabs.details
  if (within(evaluations, diaries)) return sectionTabs.evaluations
  if (notes !== undefined && within(notes, environment)) return sectionTabs.notes
  return sectionTabs.none
}
