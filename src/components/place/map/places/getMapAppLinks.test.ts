import { afterEach, expect, test, vi } from 'vitest'
import * as facility from '@/device/facility'
import { otherApps } from '@/device/otherApps'
import { getMapAppLinks } from './getMapAppLinks'

const to = { lat: 28.1, lon: 112.9 }
const name = '青禾&dlat=0;addr:x'
const encodedName = encodeURIComponent(name)

let restore = () => {}
afterEach(() => restore())

function mockPhone(system: 'android' | 'ios' | 'web', installed: boolean) {
  vi.spyOn(facility, 'platform').mockReturnValue(system)
  restore = facility.fake(otherApps, { isInstalled: async () => installed })
}

test('returns the installed map apps, with the place’s name encoded in their links', async () => {
  mockPhone('android', true)
  expect((await getMapAppLinks(to, name)).apps).toEqual([
    {
      name: '高德地图',
      link: `amapuri://route/plan/?sid=&did=&dlat=28.1&dlon=112.9&dname=${encodedName}&dev=0&t=0`,
    },
    {
      name: '百度地图',
      link: `baidumap://map/marker?location=28.1,112.9&title=${encodedName}&coord_type=gcj02&src=andr.baidu.openAPIdemo`,
    },
    {
      name: '腾讯地图',
      link: `qqmap://map/marker?marker=coord:28.1,112.9;title:${encodedName};addr:${encodedName}&referer=myapp`,
    },
  ])
})

test('on iOS, the Amap link opens the route from the user’s position; without one, only the place', async () => {
  mockPhone('ios', true)
  const link = async (from?: typeof to) => (await getMapAppLinks(to, name, from)).apps[0]?.link
  expect(await link({ lat: 28, lon: 113 })).toContain(
    'iosamap://path?sourceApplication=applicationName&sid=&slat=28&slon=113&',
  )
  expect(await link()).toBe(
    `iosamap://viewMap?sourceApplication=applicationName&poiname=${encodedName}&lat=28.1&lon=112.9&dev=0`,
  )
})

test('on Android without a map app, returns only a geo link for the system’s viewer', async () => {
  mockPhone('android', false)
  const { apps, viewer } = await getMapAppLinks(to, name)
  expect(apps).toEqual([])
  expect(viewer).toMatch(/^geo:28\.1\d+,112\.8\d+\?q=28\.1\d+,112\.8\d+\(%E9/)
})
