/** Longest text that an SMS-code field takes. */
export const codeMaxLength = 5

/** How the app names itself to the usage beacons. */
export const source = 'app'
