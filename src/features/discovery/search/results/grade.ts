/** So many posts and diaries lead to the next grade. */
const steps = [1, 3, 10, 30]

/** From 1, for who only reads, to 5. */
export const gradeOf = (published = 0): number => 1 + steps.filter((step) => published >= step).length
