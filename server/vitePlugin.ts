import type { IncomingMessage } from 'node:http'
import type { Plugin, ViteDevServer } from 'vite'
import type * as platformModule from './core/platform'

/** Answers the platform's addresses beside the app, and takes up changes to the server at once. */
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
  let loaded: typeof platformModule | undefined
  let platform: Promise<platformModule.Platform> | undefined
  const start = async ({ createPlatform }: typeof platformModule) => {
    const created = await createPlatform()
    await created.ready()
    return created
  }
  return async () => {
    const module = (await vite.ssrLoadModule('/server/core/platform.ts')) as typeof platformModule
    if (module !== loaded) {
      loaded = module
      platform = start(module)
    }
    if (!platform) throw new Error('The platform did not start')
    return { platform: await platform, platformPaths: module.platformPaths }
  }
}
