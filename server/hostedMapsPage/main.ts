import { type Component, createApp } from 'vue'
import '@/styles/tokens.css'
import './page.css'
import PlotMap from './PlotMap.vue'
import PointMap from './PointMap.vue'

const pages: Partial<Record<string, Component>> = {
  '/zhongzhihechamap': PlotMap,
  '/sanpudiaochamap': PointMap,
}

const [route = '', query] = location.hash.slice(1).split('?')
const page = pages[route]
if (page) createApp(page, Object.fromEntries(new URLSearchParams(query))).mount('#page')
addEventListener('hashchange', () => location.reload())
