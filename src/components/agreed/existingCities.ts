import { type FunctionalComponent, h } from 'vue'
import CityPop from './CityPop.vue'

type CityPopProps = InstanceType<typeof CityPop>['$props']

/** `CityPop` for the regions of the trading and finance lists: its entry for all regions is "全部" (`existingCities`). */
export const ExistingCities: FunctionalComponent<CityPopProps> = (_, { attrs }) =>
  h(CityPop, { ...(attrs as unknown as CityPopProps), allText: '全部' })
