import { navigateTo } from '@/app/pageStack'

export const addPlot = () => navigateTo('/pages/businessEntity/farmManage/myPlot/addPlotForm')
