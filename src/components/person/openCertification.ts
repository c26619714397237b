import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'
import { storage } from '@/device/storage'

/**
 * Opens the page to certify an entity. After submitting the certification, the user returns to `returnRoute` if
 * `CertificationWaitingPage` allows it, else to the app's home page.
 */
export function openCertification(returnRoute: Route) {
  storage.set('renzhengUrlFrom', returnRoute)
  return navigateTo('/pages/biddingSystem/home/authentication/subject')
}
