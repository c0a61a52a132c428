import { toRef } from 'vue'
import { useDraft } from '@/shared/forms/use-draft'

/** The phone number in a form with an SMS code: who left the app to read that finds it still there. */
export const useTypedNumber = () =>
  toRef(
    useDraft(() => ({ mobile: '' })),
    'mobile',
  )
