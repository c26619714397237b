/*
 * Checks the home data against the rest of the app: the links of the menu and banners must lead to
 * routes in the page table, and the video must be served in parts. Each test builds its own
 * platform with just the home routes and sends requests in-process through `inject`.
 */
import { expect, test } from 'vitest'
import { parseLink } from '@/app/pageLink'
import { loadAllRoutes } from '@/pages/routeTable'
import { createPlatform } from '../core/platform'
import { homeMenu } from '../data/homeMenu'
import { addHomeRoutes } from './homeFeature'

test('every link to an app page in the home menu and the banners opens an existing page', async () => {
  const platform = await createPlatform([addHomeRoutes])
  const links = Object.values(homeMenu).flatMap((entries) =>
    entries.filter(({ jumpType }) => jumpType !== 'H5').map(({ jumpLink }) => jumpLink),
  )
  for (const type of ['brenu', 'business', 'breeding', 'farmProduct']) {
    const reply = await platform.inject({
      url: '/brenu/api/brenuBanner/getByServiceIdAndType',
      query: { type: `${type}:app:index` },
    })
    const banners = reply.json<{ data: { jumpLink: string }[] }>().data
    // An unknown type yields an empty list, which would add no links and let the test pass without
    // checking the banners.
    expect(banners.length).toBeGreaterThan(1)
    links.push(...banners.map(({ jumpLink }) => jumpLink))
  }
  const routes = Object.keys(await loadAllRoutes())
  // Empty links are skipped. The others are compared by their parsed route.
  const deadLinks = links.filter((link) => link && !routes.includes(parseLink(link).route))
  expect(deadLinks).toEqual([])
})

test('the home video supports range requests', async () => {
  const platform = await createPlatform([addHomeRoutes])
  const reply = await platform.inject({
    url: '/images/project-plenta/homeVideo.m4v',
    headers: { range: 'bytes=0-99' },
  })
  // Both ends of a byte range are included, so 0-99 gives 100 bytes, with status 206 for partial
  // content.
  expect([reply.statusCode, reply.rawPayload.length]).toEqual([206, 100])
})
