import type { AddressInfo } from 'node:net'
import { passTime, stopTime } from './core/now'
import { projectPath } from './core/projectPath'
import { serveApp } from './core/serveApp'
import { createFullPlatform } from './features/allFeatures'

/** Serves the built app and the mock server on one port, without Vite: for end-to-end tests in a real browser. */
const app = process.env.FENVALE_APP ?? projectPath('dist')
const port = Number(process.env.PORT ?? 5180)
const platform = await createFullPlatform()
await serveApp(platform, app)
await platform.listen({ port, host: '0.0.0.0' })
const address = `http://localhost:${(platform.server.address() as AddressInfo).port}`
console.log(address)

// A parent process controls the clock: it sends the seconds to advance.
if (process.send) {
  stopTime()
  process.on('message', (seconds: number) => {
    passTime(seconds)
    process.send?.(address)
  })
  process.on('disconnect', () => process.exit())
  process.send(address)
}
