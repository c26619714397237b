import type { AddressInfo } from 'node:net'
import { passTime, stopTime } from './core/now'
import { resolveProjectPath } from './core/resolveProjectPath'
import { serveApp } from './core/serveApp'
import { createFullPlatform } from './features/allFeatures'

// Serves the built app and the mock server on one port, without Vite: for `npm run serve` and end-to-end tests.

const appFolder = process.env.FENVALE_APP ?? resolveProjectPath('dist')
const port = Number(process.env.PORT ?? 5180)
const platform = await createFullPlatform()
await serveApp(platform, appFolder)
await platform.listen({ port, host: '0.0.0.0' })
const serverUrl = `http://localhost:${(platform.server.address() as AddressInfo).port}`
console.log(serverUrl)

// End-to-end tests control the clock: they send the seconds to advance.
if (process.send) {
  stopTime()
  process.on('message', (seconds: number) => {
    passTime(seconds)
    process.send?.(serverUrl)
  })
  process.on('disconnect', () => process.exit())
  process.send(serverUrl)
}
