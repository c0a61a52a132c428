import { handOver } from '@/shared/hand-over/hand-over'

/** The mobile number that somebody typed goes along from the login to the registration, and back once it has an account. */
export const typedNumber = handOver<string>()
