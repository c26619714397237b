import files from '@fastify/static'
import { inProject } from '../core/inProject'
import type { Platform } from '../core/platform'
import { plotByCode, plotsIn } from '../data/cropsCheckPlots'
import { samplePoints } from '../data/hostedMapsPoints'
import { outlineOf, regionByCode, regionPath } from '../data/regionsSamples'

/** The map pages of the platform's web site: the plots of the crop check, the census points. */
export function hostedMaps(platform: Platform) {
  // Either the plots of a region, or single ones by their codes.
  platform.get<{ Querystring: { region?: string; dkbm?: string } }>(
    '/hosted/maps/plots',
    ({ query: { region = '', dkbm } }) =>
      dkbm ? dkbm.split(',').flatMap((code) => plotByCode(code) ?? []) : plotsIn(region),
  )
  platform.get<{ Querystring: { region?: string } }>('/hosted/maps/outline', ({ query }) => {
    const region = regionByCode(query.region ?? '')
    return region ? outlineOf(region) : []
  })

  platform.get<{ Querystring: { region?: string } }>('/hosted/maps/points', ({ query }) => {
    // The app leaves the zeros at the end of a code out.
    const asked = query.region && query.region.padEnd(14, '0')
    return samplePoints.filter(
      ({ regionCode }) => !asked || regionPath(regionCode).some(({ code }) => code === asked),
    )
  })

  // Built when the first page is opened, which takes a few seconds, unless somebody did so for many servers.
  let built = process.env.FENVALE_MAPS_BUILT ? Promise.resolve() : undefined
  void platform.register(async (site) => {
    site.addHook('onRequest', () => (built ??= buildPages()))
    await site.register(files, {
      root: inProject('.cache/hostedMaps'),
      prefix: '/hosted/maps/',
      decorateReply: false,
      cacheControl: false,
    })
  })
}

async function buildPages() {
  const { buildHostedMaps } = await import('../hostedMapsPage/buildHostedMaps')
  await buildHostedMaps()
}
