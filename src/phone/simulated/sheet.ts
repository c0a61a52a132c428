import { drawOverApp } from './over-app'

export interface SheetOption {
  value: string
  text: string
  note?: string
  /** Full address. */
  picture?: string
}

export interface Sheet {
  /** Whose place the sheet takes: "微信支付". */
  title: string
  /** One large figure, such as the amount. */
  figure?: string
  text?: string
  picture?: string
  rows?: { label: string; value: string }[]
  field?: { label: string; value?: string; inputmode?: 'text' | 'numeric' | 'search' }
  /** Rows that answer with a tap. As a function they follow what is typed into the field. */
  options?: SheetOption[] | ((typed: string) => Promise<SheetOption[]>)
  /** The first one is the main button unless there are options. */
  buttons: { value: string; text: string }[]
}

export interface SheetAnswer {
  /** The value of the option or button; 'cancel' when the sheet was closed. */
  choice: string
  /** What stands in the field. */
  text: string
}

let last: Promise<unknown> = Promise.resolve()

/** Shows a simulated sheet and waits for the person's choice. Sheets stand in a row: each opens when the one before it was answered. */
export function choose(sheet: Sheet): Promise<SheetAnswer> {
  const answer = last.then(() => show(sheet))
  last = answer.catch(() => {})
  return answer
}

async function show(sheet: Sheet): Promise<SheetAnswer> {
  let answered: (answer: SheetAnswer) => void = () => {}
  const answer = new Promise<SheetAnswer>((resolve) => (answered = resolve))
  const remove = await drawOverApp(() => import('./SimulatedSheet.vue'), {
    sheet,
    onAnswer: answered,
    onClose: () => answered({ choice: 'cancel', text: '' }),
  })
  return answer.finally(remove)
}
