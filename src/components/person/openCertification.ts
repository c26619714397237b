import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'
import { storage } from '@/device/storage'

/**
 * Opens the page to certify an entity. With `type`, skips the choice of its type. After submitting the certification, the
 * user returns to `returnRoute` if `CertificationWaitingPage` allows it, else to the app's home page.
 */
export function openCertification(
  returnRoute: Route = '/pages/homePage/index/index',
  type?: string,
) {
  // Replaces the route of a certification that the user has started, but not submitted.
  storage.set('renzhengUrlFrom', returnRoute)
  return type
    ? navigateTo('/pages/biddingSystem/home/authentication/renzhenStep1', { type })
    : navigateTo('/pages/biddingSystem/home/authentication/subject')
}
