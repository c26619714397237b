import { build } from 'vite'
import { buildHostedMaps } from '../server/hostedMapsPage/buildHostedMaps'

/**
 * The journeys walk through the app as its code stands now, and begin servers by the dozen: what each would
 * translate and build for itself is done once. `npm test` has built the app itself just before.
 */
export default async function buildServer() {
  if (!process.env.FENVALE_APP_BUILT) await build({ logLevel: 'error' })
  await build({
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    resolve: { tsconfigPaths: true },
    // One file is read much sooner than the hundreds of its packages.
    ssr: { noExternal: true },
    build: { ssr: 'server/serve.ts', outDir: '.cache/server', target: 'node20' },
  })
  await buildHostedMaps()
  process.env.FENVALE_MAPS_BUILT = 'yes'
}
