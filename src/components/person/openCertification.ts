import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'
import { storage } from '@/device/storage'

/** Leads to the certification of an entity. Once that is handed in, the user comes back to `returnTo`. */
export function openCertification(returnTo: Route) {
  storage.set('renzhengUrlFrom', returnTo)
  return navigateTo('/pages/biddingSystem/home/authentication/subject')
}
