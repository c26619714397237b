import type { HostedPoint } from '@/components/place/map/hosted/hostedMapMethods'

/** Methods of the survey form that the map page calls. */
export interface SurveyPage {
  /** Sets the position that the user has picked on the map. */
  updateAddress: (point: HostedPoint) => void
}
