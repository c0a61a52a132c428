import type { AddressRecord } from '@/api/types/accounts'
import { handOver } from '@/shared/hand-over/hand-over'

/** An address as it was changed for one order. */
export const editedAddress = handOver<AddressRecord>()
