import 'vant/es/date-picker/style'

/** Loaded when the first picker opens. */
export { default as DatePicker } from 'vant/es/date-picker'
export { default as Picker } from 'vant/es/picker'
