import '@/app/first-frame'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { onSessionLost } from '@/api/request'
import { routes } from '@/app/all-routes'
import { countOnlineTime } from '@/app/online-time'
import { keepApp } from '@/app/keep-app'
import { launch, restoreSession } from '@/app/start-up'
import { tabs } from '@/app/tabs'
import { closeWithBackKey } from '@/phone/simulated/over-app'
import { AppShell, startRuntime } from '@/runtime'
import { openLayer } from '@/runtime/layers'
import Icon from '@/shared/components/Icon.vue'
import { loadIcons } from '@/shared/icons'
import { useSession } from '@/store/session'

const app = createApp(AppShell)
app.use(createPinia())

// Pages that wait from before a reload are for the person who opened them
restoreSession()
startRuntime({ routes, tabs, title: 'Lumivey', icon: Icon, user: () => useSession().userInfo.id, onOpen: countOnlineTime })
closeWithBackKey(openLayer)

onSessionLost(() => {
  useSession().logout()
  // Loaded when it is first needed: most starts never lose a session
  void import('@/shared/login/guard').then(({ startLogin }) => startLogin())
})

launch()
app.mount('#app')
// Without them pages can do: whatever keeps them away is told by the pages that come in the same file
void loadIcons().catch(() => {})

if (import.meta.env.PROD) void keepApp().catch(console.error)
else {
  void import('@/app/developer/DeveloperPanel.vue').then(({ default: DeveloperPanel }) => {
    const place = document.body.appendChild(document.createElement('div'))
    createApp(DeveloperPanel).mount(place)
  })
}
