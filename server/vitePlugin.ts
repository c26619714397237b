import type { Plugin, ViteDevServer } from 'vite'
import type * as platformModule from './platform'

/** Answers the platform's addresses beside the app, and takes up changes to the server at once. */
export function standInPlatform(): Plugin {
  return {
    name: 'stand-in-platform',
    apply: 'serve',
    configureServer(vite) {
      const current = keepCurrent(vite)
      vite.middlewares.use((request, response, next) => {
        current()
          .then(({ platform, platformPaths }) => {
            if (platformPaths.test(request.url ?? '')) platform.routing(request, response)
            else next()
          })
          .catch(next)
      })
    },
  }
}

function keepCurrent(vite: ViteDevServer) {
  let loaded: typeof platformModule | undefined
  let platform: Promise<platformModule.Platform> | undefined
  return async () => {
    const module = (await vite.ssrLoadModule('/server/platform.ts')) as typeof platformModule
    if (module !== loaded) {
      loaded = module
      platform = module.createPlatform()
    }
    if (!platform) throw new Error('The platform did not start')
    return { platform: await platform, platformPaths: module.platformPaths }
  }
}
