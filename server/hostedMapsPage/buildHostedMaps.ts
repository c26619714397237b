import { build } from 'vite'
import { inProject } from '../core/inProject'

/**
 * The map pages of the platform's web site stand on the app's own map module but are no part of the app, so
 * its build leaves them out.
 */
export const buildHostedMaps = () =>
  build({
    root: inProject('server/hostedMapsPage'),
    configFile: inProject('vite.config.ts'),
    envDir: inProject('.'),
    logLevel: 'error',
    build: { outDir: inProject('.cache/hostedMaps'), emptyOutDir: true },
  })
