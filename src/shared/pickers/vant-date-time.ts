import 'vant/es/picker-group/style'
import 'vant/es/time-picker/style'
import 'vant/es/date-picker/style'

export { DatePicker } from 'vant/es/date-picker'
export { PickerGroup } from 'vant/es/picker-group'
export { TimePicker } from 'vant/es/time-picker'
