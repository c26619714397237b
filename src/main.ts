import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { laterToast, msg } from '@/app/messages'
import { fetchAhead, setPageFiles } from '@/app/pageLoader'
import { startPages } from '@/app/pageStack'
import { launch } from '@/app/start'
import PlannedPage from '@/components/PlannedPage.vue'
import { pageFiles } from '@/pages/pageFiles'
import { fetchedAhead, routeTable } from '@/pages/routeTable'
import { store } from '@/store'
import App from './App.vue'
import './styles/tokens.css'
import './styles/base.css'

const helpers = { $store: store, $api: { msg }, $toast: laterToast }

declare module 'vue' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ComponentCustomProperties extends Readonly<typeof helpers> {}
}

const app = createApp(App).use(createPinia())
Object.assign(app.config.globalProperties, helpers)

setPageFiles(pageFiles, PlannedPage)
await startPages(routeTable, 'pages/homePage/index/index')
app.mount('#app')
launch()
void fetchAhead(fetchedAhead)
