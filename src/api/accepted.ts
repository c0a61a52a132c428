/** Whether the server did what it was asked. By which marker it tells so differs; `read.ts` makes one `code` of it. */
export const isAccepted = ({ code }: { code?: number }): boolean => !code
