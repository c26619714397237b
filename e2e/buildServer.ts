import { build } from 'vite'
import { buildHostedMaps } from '../server/hostedMapsPage/buildHostedMaps'

/**
 * Builds the app, the mock server and the hosted maps once, because the tests start dozens of servers. `npm test` has
 * already built the app and sets `FENVALE_APP_BUILT`.
 */
export default async function buildServer() {
  if (!process.env.FENVALE_APP_BUILT) await build({ logLevel: 'error' })
  await build({
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    resolve: { tsconfigPaths: true },
    // One bundled file loads much faster than hundreds of package files.
    ssr: { noExternal: true },
    build: { ssr: 'server/serve.ts', outDir: '.cache/server', target: 'node20' },
  })
  await buildHostedMaps()
  process.env.FENVALE_MAPS_BUILT = 'yes'
}
