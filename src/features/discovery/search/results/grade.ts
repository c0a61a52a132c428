/** How many posts and diaries each higher grade takes. */
const steps = [1, 3, 10, 30]

/** From 1, for who only reads, to 5. */
export const gradeOf = (published = 0): number => 1 + steps.filter((step) => published >= step).length
