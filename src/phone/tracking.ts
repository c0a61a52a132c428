export type RequestTrack = () => Promise<void>

/** Asks whether the app may follow the person across apps, where the phone has such a question. Nothing depends on the answer. */
export const requestTrack: RequestTrack = async () => window.LumiveyShell?.requestTrack?.()
