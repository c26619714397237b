import type { HostedPoint } from '@/components/place/map/hosted/hostedMapMethods'

/** Methods that the survey form exposes to the map page. */
export interface SurveyPage {
  /** Sets the position that the user has picked on the map. */
  updateAddress: (point: HostedPoint) => void
}
