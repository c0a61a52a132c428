const most = 60

/** A clinic's answer under a review: the beginning of a long one, until somebody wants to read on. */
export const shortAnswer = (answer: string) => (answer.length > most ? `${answer.slice(0, most)}...` : answer)
