import { shallowRef } from 'vue'

/** For several pop-ups of which at most one is open: `open.value = 'city'` and `<Popup v-bind="popup('city')" …>`. */
export function usePopups<Name extends string>(first?: Name) {
  const open = shallowRef<Name | undefined>(first)

  const popup = (name: Name) => ({
    show: open.value === name,
    'onUpdate:show'(show: boolean) {
      if (show) open.value = name
      else if (open.value === name) open.value = undefined
    },
  })

  return { open, popup }
}
