import { toast } from '@/app/messages'
import { navigateTo } from '@/app/pageStack'
import { type Degrees, knownPointOf, pointOf } from '@/components/place/map/mapRecords'

interface Place {
  /** Longitude and latitude, WGS-84. */
  jd?: Degrees | null
  wd?: Degrees | null
  name?: string | null
  address?: string | null
}

/** Opens the page that shows a record's place on the map and offers to navigate there. */
export function openPlace({ jd, wd, name, address }: Place) {
  const point = knownPointOf({ jd, wd })
  if (!point) return toast('目标位置坐标缺失')
  const location = JSON.stringify(point.toReversed())
  void navigateTo('/pages/villageInfo/villageCommon/linkPage', {
    location,
    label: name,
    adr: address,
  })
}

/** Parses the query parameter `location`, JSON of [latitude, longitude]. Returns undefined if it contains no point. */
export function parseLocation(text: string | undefined) {
  try {
    const [latitude, longitude] = JSON.parse(text || '[]') as Degrees[]
    return pointOf(longitude, latitude)
  } catch {
    return undefined
  }
}
