import { platform } from '@/device/facility'
import { type AppIdentity, otherApps } from '@/device/otherApps'
import { gcj02ToWgs84 } from '@/utils/coordinates'

/** Destination or position of the user, GCJ-02. */
export interface Spot {
  lat: number
  lon: number
}

/** Methods of `MapAppSheet`. `from` is the user's position, if known. */
export interface MapAppSheetMethods {
  openRoute: (to: Spot, name: string, from?: Spot) => Promise<void>
}

/** Builds the link that opens an app, with GCJ-02 coordinates. `name` is URL-encoded, so user input can't add parameters to the link. */
type LinkBuilder = (to: Spot, name: string, from?: Spot) => string

interface MapApp extends AppIdentity {
  title: string
  links: { android: LinkBuilder; ios: LinkBuilder }
}

/** Builds a URL with its query, in the given order. Empty values are kept. */
const buildLink = (path: string, query: Record<string, string | number>) =>
  `${path}?${Object.entries(query)
    .map(([key, value]) => `${key}=${value}`)
    .join('&')}`

const buildTencentLink: LinkBuilder = ({ lat, lon }, name) =>
  buildLink('qqmap://map/marker', {
    marker: `coord:${lat},${lon};title:${name};addr:${name}`,
    referer: 'myapp',
  })

/** Map apps in the order in which they are offered. */
const mapApps: MapApp[] = [
  {
    title: '高德地图',
    androidPackage: 'com.autonavi.minimap',
    iosScheme: 'iosamap://',
    links: {
      android: ({ lat, lon }, name) =>
        buildLink('amapuri://route/plan/', {
          sid: '',
          did: '',
          dlat: lat,
          dlon: lon,
          dname: name,
          dev: 0,
          t: 0,
        }),
      ios: ({ lat, lon }, name, from) =>
        from
          ? buildLink('iosamap://path', {
              sourceApplication: 'applicationName',
              sid: '',
              slat: from.lat,
              slon: from.lon,
              sname: encodeURIComponent('我的位置'),
              did: '',
              dlat: lat,
              dlon: lon,
              dname: name,
              dev: 0,
              t: 0,
            })
          : buildLink('iosamap://viewMap', {
              sourceApplication: 'applicationName',
              poiname: name,
              lat,
              lon,
              dev: 0,
            }),
    },
  },
  {
    title: '百度地图',
    androidPackage: 'com.baidu.BaiduMap',
    iosScheme: 'baidumap://',
    links: {
      android: ({ lat, lon }, name) =>
        buildLink('baidumap://map/marker', {
          location: `${lat},${lon}`,
          title: name,
          coord_type: 'gcj02',
          src: 'andr.baidu.openAPIdemo',
        }),
      ios: ({ lat, lon }, name) =>
        buildLink('baidumap://map/marker', {
          location: `${lat},${lon}`,
          title: name,
          content: name,
          coord_type: 'gcj02',
        }),
    },
  },
  {
    title: '腾讯地图',
    androidPackage: 'com.tencent.map',
    iosScheme: 'qqmap://',
    links: { android: buildTencentLink, ios: buildTencentLink },
  },
]

/** For each system, builds the link that shows a place if no map app can be offered. */
const viewerLinks: Record<ReturnType<typeof platform>, LinkBuilder> = {
  android({ lat, lon }, name) {
    const [east, north] = gcj02ToWgs84(lon, lat)
    return `geo:${north},${east}?q=${north},${east}(${name})`
  },
  ios: ({ lat, lon }, name) =>
    buildLink('https://maps.apple.com/', { ll: `${lat},${lon}`, q: name }),
  web: ({ lat, lon }, name) =>
    buildLink('https://uri.amap.com/marker', { position: `${lon},${lat}`, name }),
}

/** Returns the installed map apps, each with its link to the destination, and a link for another viewer. */
export async function getMapAppLinks(to: Spot, name: string, from?: Spot) {
  const system = platform()
  const encodedName = encodeURIComponent(name)
  const installed = await Promise.all(mapApps.map((app) => otherApps.isInstalled(app)))
  const apps =
    system === 'web'
      ? []
      : mapApps
          .filter((_, index) => installed[index])
          .map(({ title, links }) => ({ name: title, link: links[system](to, encodedName, from) }))
  return { apps, viewer: viewerLinks[system](to, encodedName) }
}
