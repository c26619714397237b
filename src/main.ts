import '@/device/olderWebViews'
import './styles/tokens.css'
import './styles/base.css'
import './styles/tones.css'
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { NoResponseError } from '@/api/client/call'
import { switchToStoredLogin } from '@/api/client/session'
import { globalHelpers } from '@/app/globalHelpers'
import { fetchLostStyles } from '@/app/lostStyles'
import { networkErrorText, toast } from '@/app/messages'
import { setPages } from '@/app/pageLoader'
import { initPageStack } from '@/app/pageStack'
import {
  clickMovedControl,
  dropStrayFocus,
  dropStrayTap,
  rememberPressedControl,
} from '@/app/strayTap'
import NoSuchPage from '@/components/page/NoSuchPage.vue'
import HomePage from '@/pages/main/home/HomePage.vue'
import { mainRoutes } from '@/pages/main/routes'
import { packageLoaders } from '@/pages/routeTable'
import App from './App.vue'

const homeRoute = 'pages/homePage/index/index'

// Shows a toast if a request got no response, unless it is silent or the page has handled the error.
addEventListener('unhandledrejection', ({ reason }) => {
  if (reason instanceof NoResponseError && !reason.isSilent) toast(networkErrorText)
})

addEventListener('mousedown', dropStrayFocus, true)
addEventListener('mousedown', rememberPressedControl, true)
addEventListener('click', dropStrayTap, true)
addEventListener('click', clickMovedControl, true)

// A function instead of a top-level `await`: pages that load meanwhile import from this file's chunk, and would wait.
async function start() {
  const gallery =
    import.meta.env.MODE === 'production' ? undefined : await import('@/gallery/galleryRoutes')
  setPages({
    startupRoutes: { ...mainRoutes, ...gallery?.galleryRoutes },
    packageLoaders,
    notFoundPage: NoSuchPage,
    preloadedPage: [homeRoute, HomePage],
  })

  const app = createApp(App).use(createPinia())
  Object.assign(app.config.globalProperties, globalHelpers)
  await initPageStack(homeRoute)
  await fetchLostStyles()
  app.mount('#app')
  addEventListener('storage', syncLogin)
  addEventListener('pageshow', ({ persisted }) => {
    if (persisted) syncLogin()
  })
}

/** Takes over the login from other tabs. Reloads the app if they logged out or replaced the user of its pages. */
function syncLogin() {
  if (!switchToStoredLogin()) location.reload()
}

void start()
