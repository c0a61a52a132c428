/** Whom owners call for help. */
export const serviceNumber = '400-000-0000'
