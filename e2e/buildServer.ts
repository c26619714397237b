import { build } from 'vite'
import { buildHostedMaps } from '../server/hostedMapsPage/buildHostedMaps'

/** The journeys begin servers by the dozen: what each would translate and build for itself is done once. */
export default async function buildServer() {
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
