import { toast } from '@/app/messages'
import { settings } from '@/settings'
import { gcj02ToWgs84 } from '@/utils/coordinates'
import { send, type ServerResponse } from '../client/transport'

type Degrees = number | string

export interface AddressComponent {
  nation: string
  province: string
  city: string
  county: string
  town: string
  /** Name of the nearest place on the map. */
  poi: string
}

export interface Address {
  formatted_address: string
  /** The requested position, GCJ-02. */
  location: { lon: Degrees; lat: Degrees }
  addressComponent: AddressComponent
}

export interface FoundPlace {
  name: string
  address?: string
  province?: string
  city?: string
  county?: string
  /** "longitude,latitude", WGS-84. */
  lonlat: string
}

/** Search result: places (`pois`), regions that contain matches (`statistics`), or a region with that name (`area`). */
export interface PlaceSearchResult {
  pois?: FoundPlace[]
  statistics?: { allAdmins?: { adminCode: Degrees; adminName?: string; lonlat: string }[] }
  area?: { name: string; lonlat: string }
}

/** Response of the map service, with status and headers; an empty object if no request was sent. */
type ServiceResponse<Body> = Partial<Omit<ServerResponse, 'data'> & { data: Body }>

/** Shows a toast about missing input, and returns the empty reply. */
function reportMissingInput(text: string) {
  toast(text)
  return {}
}
const missingSearchText = '请输入搜索内容'

const requestMapService = <Body>(path: string, query: Record<string, string>) =>
  send(settings.tiandituUrl + path, {
    data: { ...query, tk: settings.tiandituKey },
  }) as Promise<ServiceResponse<Body>>

export const requestPlaces = (searchParams: object) =>
  requestMapService<PlaceSearchResult>('/v2/search', {
    postStr: JSON.stringify(searchParams),
    type: 'query',
  })

/** Returns the address of a GCJ-02 position. */
export async function getAddressByLocation(
  longitude: Degrees | undefined,
  latitude: Degrees | undefined,
): Promise<Partial<Address>> {
  if (!longitude || !latitude) return reportMissingInput('经纬度坐标缺失')
  const [lon, lat] = gcj02ToWgs84(longitude, latitude)
  const postStr = `{'lon':${lon},'lat':${lat},'ver':2}`
  const { data } = await requestMapService<{ result?: Omit<Address, 'location'> } | null>(
    '/geocoder',
    {
      postStr,
      type: 'geocode',
    },
  )
  if (!data?.result) throw new Error('The geocoder knows no address there')
  const { formatted_address, addressComponent } = data.result
  return { formatted_address, location: { lon: longitude, lat: latitude }, addressComponent }
}

/** Geocodes an address: returns its WGS-84 coordinates in `data.location`. */
export const getLocationByAddress = async (
  address: string,
): Promise<ServiceResponse<{ location?: { lon: Degrees; lat: Degrees } }>> =>
  address
    ? requestMapService('/geocoder', { ds: JSON.stringify({ keyWord: address }) })
    : reportMissingInput('地址缺失')

/** Searches the whole country. */
export const searchNationwide = async (
  keyWord: string,
): Promise<ServiceResponse<PlaceSearchResult>> =>
  keyWord
    ? requestPlaces({
        keyWord,
        level: 1,
        mapBound: '-180,-90,180,90',
        queryType: 1,
        start: 0,
        count: 20,
        show: 2,
      })
    : reportMissingInput(missingSearchText)

/** Searches for places in one region. `specify`: name or code of the region. */
export async function searchByCity(
  keyWord: string,
  specify = '',
): Promise<ServiceResponse<PlaceSearchResult>> {
  if (!keyWord) return reportMissingInput(missingSearchText)
  const reply = await requestPlaces({
    keyWord,
    queryType: 12,
    start: 0,
    count: 20,
    show: 2,
    specify,
  })
  if (reply.statusCode === 200) return reply
  toast('该区域暂不支持搜索哦')
  throw new Error(`The place search answered ${reply.statusCode}`, { cause: reply })
}
