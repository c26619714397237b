import type { HostedPoint } from '@/components/place/map/hosted/hostedMapMethods'

/** What the form of a sample point offers to the map that it opens. */
export interface SurveyPage {
  /** Takes the position that the user has placed. */
  updateAddress: (point: HostedPoint) => void
}
