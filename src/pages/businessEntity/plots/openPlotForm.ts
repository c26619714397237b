import { navigateTo } from '@/app/pageStack'

export const openPlotForm = () => navigateTo('/pages/businessEntity/farmManage/myPlot/addPlotForm')
