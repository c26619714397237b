import { chooseEntity } from '@/api/people/currentEntity'
import { loginInterrupts } from '@/api/client/askForLogin'
import { entityBefore } from '@/api/client/session'
import { emit } from '@/app/events'
import { inputIsHeld, navigateBack, reLaunch } from '@/app/pageStack'

/** These notice the login by themselves when they show again. */
const returnTo = [
  'pages/villageInfo/home/villageMain',
  'pages/PlantingClassroom/home/home',
  'pages/PlantingClassroom/plantClass/detail',
  'pages/PlantingClassroom/speciaList/detail',
  'pages/PlantingClassroom/speciaList/speciaListClassDetail',
  'pages/PlantingClassroom/discussList/detail',
  'pages/PlantingClassroom/news/detail',
  'pages/businessEntity/home/index',
  'pages/biddingSystem/biddingList/biddingDetails',
  'pages/biddingSystem/home/index',
  'pages/farmProductSupplyAndSales/home/index',
  'pages/labourSupplyAndDemand/home/index',
  'pages/familyPedigree/home/index',
  'pages/villageInfo/userCenter/index',
]

/** These load their record again when they are told to. */
const returnToDetail = [
  'pages/farmProductSupplyAndSales/home/purchaseDetail',
  'pages/labourSupplyAndDemand/home/workDetail',
  'pages/labourSupplyAndDemand/home/workerDetail',
  'pages/familyPedigree/home/familyPedigreeDetail',
]

/** Leads back to the page that asked for the login, or to the home tab. A form keeps what was typed. */
export function returnAfterLogin(routeBelow: string) {
  const interrupts = loginInterrupts()
  const entity = interrupts && entityBefore()
  // A login starts with the user's first entity: he would go on in another than the one he was working for.
  if (entity) chooseEntity(entity)
  const interruptsForm = interrupts && inputIsHeld()
  if (interruptsForm || returnTo.includes(routeBelow)) return navigateBack()
  if (!returnToDetail.includes(routeBelow)) return reLaunch('/pages/homePage/index/index')
  emit('refreshData', undefined)
  return navigateBack()
}
