import { build } from 'vite'
import { inProject } from '../core/inProject'

/**
 * Builds the hosted map pages. They use the app's map module but aren't part of the app, so its own build excludes
 * them.
 */
export const buildHostedMaps = () =>
  build({
    root: inProject('server/hostedMapsPage'),
    configFile: inProject('vite.config.ts'),
    envDir: inProject('.'),
    logLevel: 'error',
    build: { outDir: inProject('.cache/hostedMaps'), emptyOutDir: true },
  })
