import type { IncomingMessage } from 'node:http'
import type { Plugin, ViteDevServer } from 'vite'
import type * as core from './core/platform'
import type * as features from './features/allFeatures'

/** Vite plugin: serves the mock server's URLs next to the app, and reloads the server's code when it changes. */
export function standInPlatform(): Plugin {
  return {
    name: 'stand-in-platform',
    apply: 'serve',
    configureServer(vite) {
      const current = keepCurrent(vite)
      vite.httpServer?.on('upgrade', (request: IncomingMessage, socket, head) => {
        void current().then(({ platform, platformPaths }) => {
          if (platformPaths.test(request.url ?? ''))
            platform.server.emit('upgrade', request, socket, head)
        })
      })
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
  let loaded: typeof features | undefined
  let platform: Promise<core.Platform> | undefined
  const start = async ({ wholePlatform }: typeof features) => {
    const created = await wholePlatform()
    await created.ready()
    return created
  }
  return async () => {
    const { platformPaths } = (await vite.ssrLoadModule('/server/core/platform.ts')) as typeof core
    const module = (await vite.ssrLoadModule('/server/features/allFeatures.ts')) as typeof features
    if (module !== loaded) {
      loaded = module
      platform = start(module)
    }
    if (!platform) throw new Error('The platform did not start')
    return { platform: await platform, platformPaths }
  }
}
