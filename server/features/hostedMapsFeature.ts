import { fileURLToPath } from 'node:url'
import { plotByCode, plotsIn } from '../data/cropsCheckPlots'
import { samplePoints } from '../data/hostedMapsPoints'
import { outlineOf, regionByCode, regionPath } from '../data/regionsSamples'
import type { Platform } from '../core/platform'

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

  let site: ReturnType<typeof buildPages> | undefined
  platform.get<{ Params: { '*': string } }>('/hosted/maps/*', async (request, reply) => {
    const name = request.params['*'] || 'index.html'
    const file = (await (site ??= buildPages())).get(name)
    if (file === undefined) return reply.callNotFound()
    return reply.type(types[name.split('.').at(-1)!] ?? 'application/octet-stream').send(file)
  })
}

const types: Partial<Record<string, string>> = {
  html: 'text/html; charset=utf-8',
  js: 'text/javascript; charset=utf-8',
  css: 'text/css; charset=utf-8',
  svg: 'image/svg+xml',
  png: 'image/png',
}

/**
 * The pages stand on the app's own map module but are no part of the app, so its build leaves them
 * out. They are built here when the first one is opened, which takes a few seconds.
 */
async function buildPages() {
  const { build } = await import('vite')
  const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))
  const built = await build({
    root: folder('../hostedMapsPage'),
    configFile: folder('../../vite.config.ts'),
    envDir: folder('../..'),
    logLevel: 'error',
    build: { write: false },
  })
  const outputs = [built].flat().flatMap((result) => ('output' in result ? result.output : []))
  return new Map(
    outputs.map((file) => [
      file.fileName,
      file.type === 'chunk' ? file.code : Buffer.from(file.source),
    ]),
  )
}
