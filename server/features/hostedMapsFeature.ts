import files from '@fastify/static'
import type { Platform } from '../core/platform'
import { resolveProjectPath } from '../core/resolveProjectPath'
import { plotByCode, plotsIn } from '../data/cropsCheckPlots'
import { samplePoints } from '../data/hostedMapsPoints'
import { getRegionPath, outlineOf, regionByCode } from '../data/regionsSamples'

/** Serves the hosted map pages: plots of the crop check, and points of the soil census. */
export function addHostedMapRoutes(platform: Platform) {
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
        !requestedCode || getRegionPath(regionCode).some(({ code }) => code === requestedCode),
    )
  })

  // Builds the pages on the first request, which takes a few seconds. End-to-end tests build them once for several
  // servers and set FENVALE_MAPS_BUILT.
  let buildPromise = process.env.FENVALE_MAPS_BUILT ? Promise.resolve() : undefined
  void platform.register(async (scope) => {
    scope.addHook('onRequest', () => (buildPromise ??= buildPages()))
    await scope.register(files, {
      root: resolveProjectPath('.cache/hostedMaps'),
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
