import { build } from 'vite'
import { resolveProjectPath } from '../core/resolveProjectPath'

/**
 * Builds the hosted map pages. They use the app's map module but aren't part of the app, so its own build excludes
 * them.
 */
export const buildHostedMaps = () =>
  build({
    root: resolveProjectPath('server/hostedMapsPage'),
    configFile: resolveProjectPath('vite.config.ts'),
    envDir: resolveProjectPath('.'),
    logLevel: 'error',
    build: { outDir: resolveProjectPath('.cache/hostedMaps'), emptyOutDir: true },
  })
