import '@/styles/tokens.css'
import './hostedMapsPage.css'
import { type Component, createApp } from 'vue'
import HostedPlotMap from './HostedPlotMap.vue'
import HostedPointMap from './HostedPointMap.vue'

const pages: Partial<Record<string, Component>> = {
  '/zhongzhihechamap': HostedPlotMap,
  '/sanpudiaochamap': HostedPointMap,
}

const [route = '', query] = location.hash.slice(1).split('?')
const page = pages[route]
if (page) createApp(page, Object.fromEntries(new URLSearchParams(query))).mount('#page')
addEventListener('hashchange', () => location.reload())
