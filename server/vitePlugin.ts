/*
 * Runs the mock server inside Vite's dev process: requests whose URL matches `platformPaths` go to
 * the platform, the rest stay with Vite. HTTP requests and WebSocket upgrades both ask one shared
 * loader first, so they reach the same platform. The loader looks at the server modules on each
 * request, so an edit takes effect with the next one.
 */
import type { IncomingMessage } from 'node:http'
import type { Plugin, ViteDevServer } from 'vite'
import type * as core from './core/platform'
import type * as features from './features/allFeatures'

/** Vite plugin: serves the mock server's URLs next to the app, and reloads the server's code when it changes. */
export function mockServerPlugin(): Plugin {
  return {
    name: 'mock-server',
    apply: 'serve',
    configureServer(vite) {
      const loadPlatform = createPlatformLoader(vite)
      vite.httpServer?.on('upgrade', (request: IncomingMessage, socket, head) => {
        void loadPlatform().then(({ platform, platformPaths }) => {
          // Vite's own hot-reload socket can arrive through this same event, so sockets for other
          // URLs must stay untouched.
          if (platformPaths.test(request.url ?? ''))
            platform.server.emit('upgrade', request, socket, head)
        })
      })
      vite.middlewares.use((request, response, next) => {
        loadPlatform()
          .then(({ platform, platformPaths }) => {
            if (platformPaths.test(request.url ?? '')) platform.routing(request, response)
            else next()
          })
          .catch(next)
      })
    },
  }
}

function createPlatformLoader(vite: ViteDevServer) {
  let loadedModule: typeof features | undefined
  let platform: Promise<core.Platform> | undefined
  const startPlatform = async ({ createFullPlatform }: typeof features) => {
    const newPlatform = await createFullPlatform()
    await newPlatform.ready()
    return newPlatform
  }
  return async () => {
    const { platformPaths } = (await vite.ssrLoadModule('/server/core/platform.ts')) as typeof core
    const module = (await vite.ssrLoadModule('/server/features/allFeatures.ts')) as typeof features
    // Vite hands back the same module object until the file or something it imports changes, so a
    // new object means new code. The promise is stored before it settles: requests that come in
    // during the start wait for one platform instead of starting their own.
    if (module !== loadedModule) {
      loadedModule = module
      platform = startPlatform(module)
    }
    if (!platform) throw new Error('The platform did not start')
    return { platform: await platform, platformPaths }
  }
}
