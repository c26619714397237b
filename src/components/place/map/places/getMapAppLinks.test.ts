import { afterEach, expect, test, vi } from 'vitest'
import * as facility from '@/device/facility'
import { otherApps } from '@/device/otherApps'
import { getMapAppLinks } from './getMapAppLinks'

const to = { lat: 28.1, lon: 112.9 }
const name = '青禾&dlat=0;addr:x'
const coded = encodeURIComponent(name)

let restore = () => {}
afterEach(() => restore())

function phone(system: 'android' | 'ios' | 'web', installed: boolean) {
  vi.spyOn(facility, 'platform').mockReturnValue(system)
  restore = facility.fake(otherApps, { isInstalled: async () => installed })
}

test('offers the installed map apps with links that encode the name', async () => {
  phone('android', true)
  expect((await getMapAppLinks(to, name)).apps).toEqual([
    {
      name: '高德地图',
      link: `amapuri://route/plan/?sid=&did=&dlat=28.1&dlon=112.9&dname=${coded}&dev=0&t=0`,
    },
    {
      name: '百度地图',
      link: `baidumap://map/marker?location=28.1,112.9&title=${coded}&coord_type=gcj02&src=andr.baidu.openAPIdemo`,
    },
    {
      name: '腾讯地图',
      link: `qqmap://map/marker?marker=coord:28.1,112.9;title:${coded};addr:${coded}&referer=myapp`,
    },
  ])
})

test('on iOS the route starts at the user’s position; without one, only the place is shown', async () => {
  phone('ios', true)
  const link = async (from?: typeof to) => (await getMapAppLinks(to, name, from)).apps[0]?.link
  expect(await link({ lat: 28, lon: 113 })).toContain(
    'iosamap://path?sourceApplication=applicationName&sid=&slat=28&slon=113&',
  )
  expect(await link()).toBe(
    `iosamap://viewMap?sourceApplication=applicationName&poiname=${coded}&lat=28.1&lon=112.9&dev=1`,
  )
})

test('returns a geo link for the system if no map app is installed', async () => {
  phone('android', false)
  const { apps, viewer } = await getMapAppLinks(to, name)
  expect(apps).toEqual([])
  expect(viewer).toMatch(/^geo:28\.1\d+,112\.8\d+\?q=28\.1\d+,112\.8\d+\(%E9/)
})
