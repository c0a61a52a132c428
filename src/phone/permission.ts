import { currentPosition } from './location'

/** "blocked": the phone asks no more. Only its settings can change that. */
export type Permission = 'granted' | 'denied' | 'blocked'

export type AskForPosition = () => Promise<Permission>

async function browserAnswer(): Promise<Permission> {
  const asked = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined)
  if (!asked || asked.state === 'denied') return 'blocked'
  if (asked.state === 'granted') return 'granted'
  // A browser asks when a page wants to know
  return currentPosition().then(
    () => 'granted',
    () => 'denied',
  )
}

/** Asks the person whether the app may know where the phone is. */
export const askForPosition: AskForPosition = () => (window.LumiveyShell?.askForPosition ?? browserAnswer)()
