import '@/device/olderWebViews'
import './styles/tokens.css'
import './styles/base.css'
import './styles/tones.css'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { NoAnswer } from '@/api/client/call'
import { takeStoredLogin } from '@/api/client/session'
import { globalHelpers } from '@/app/globalHelpers'
import { fetchLostStyles } from '@/app/lostStyles'
import { noAnswer, toast } from '@/app/messages'
import { setPages } from '@/app/pageLoader'
import { startPages } from '@/app/pageStack'
import { dropStrayFocus, dropStrayTap } from '@/app/strayTap'
import NoSuchPage from '@/components/page/NoSuchPage.vue'
import HomePage from '@/pages/main/home/HomePage.vue'
import { mainRoutes } from '@/pages/main/routes'
import { packages } from '@/pages/routeTable'
import App from './App.vue'

const home = 'pages/homePage/index/index'

// Shows a toast if a tap's request got no response and the page has no message for that.
addEventListener('unhandledrejection', ({ reason }) => {
  if (reason instanceof NoAnswer && !reason.isUnheard) toast(noAnswer)
})

addEventListener('mousedown', dropStrayFocus, true)
addEventListener('click', dropStrayTap, true)

// No top-level await: pages that load meanwhile import from this file's chunk and would wait for it.
async function start() {
  const gallery =
    import.meta.env.MODE === 'production' ? undefined : await import('@/gallery/galleryRoutes')
  setPages({
    known: { ...mainRoutes, ...gallery?.galleryRoutes },
    packages,
    missing: NoSuchPage,
    first: [home, HomePage],
  })

  const app = createApp(App).use(createPinia())
  Object.assign(app.config.globalProperties, globalHelpers)
  await startPages(home)
  await fetchLostStyles()
  app.mount('#app')
  addEventListener('storage', followLogin)
  addEventListener('pageshow', ({ persisted }) => {
    if (persisted) followLogin()
  })
}

/** Other tabs share the login, and browsers restore a page as it was left: it may show another user's data. */
function followLogin() {
  if (!takeStoredLogin()) location.reload()
}

void start()
