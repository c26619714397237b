import { build } from 'vite'
import { projectPath } from '../core/projectPath'

/**
 * Builds the hosted map pages. They use the app's map module but aren't part of the app, so its own build excludes
 * them.
 */
export const buildHostedMaps = () =>
  build({
    root: projectPath('server/hostedMapsPage'),
    configFile: projectPath('vite.config.ts'),
    envDir: projectPath('.'),
    logLevel: 'error',
    build: { outDir: projectPath('.cache/hostedMaps'), emptyOutDir: true },
  })
