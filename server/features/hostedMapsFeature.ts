import files from '@fastify/static'
import type { Platform } from '../core/platform'
import { projectPath } from '../core/projectPath'
import { plotByCode, plotsIn } from '../data/cropsCheckPlots'
import { samplePoints } from '../data/hostedMapsPoints'
import { outlineOf, regionByCode, regionPath } from '../data/regionsSamples'

/** Serves the hosted map pages: plots of the crop check, and points of the soil census. */
export function hostedMaps(platform: Platform) {
  // Returns the plots of a region, or single plots by their codes.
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
    // The app sends region codes without trailing zeros.
    const requestedCode = query.region && query.region.padEnd(14, '0')
    return samplePoints.filter(
      ({ regionCode }) =>
        !requestedCode || regionPath(regionCode).some(({ code }) => code === requestedCode),
    )
  })

  // Builds the pages on the first request, in a few seconds. FENVALE_MAPS_BUILT: already built, to be shared by
  // servers.
  let buildPromise = process.env.FENVALE_MAPS_BUILT ? Promise.resolve() : undefined
  void platform.register(async (site) => {
    site.addHook('onRequest', () => (buildPromise ??= buildPages()))
    await site.register(files, {
      root: projectPath('.cache/hostedMaps'),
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
