/** A part of the page: its name and where it begins, in px from the top. */
export interface Section {
  name: string
  top: number
}

/** The last section that was reached. One counts as reached a little (`ahead`) before its top is. */
export const sectionAt = (scrolled: number, sections: readonly Section[], ahead: number): Section | undefined =>
  sections.findLast(({ top }) => scrolled > top - ahead)
