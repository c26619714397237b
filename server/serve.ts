import type { AddressInfo } from 'node:net'
import { inProject } from './core/inProject'
import { passTime, stopTime } from './core/now'
import { serveApp } from './core/serveApp'
import { wholePlatform } from './features/allFeatures'

/** The platform with the built app on one port, without Vite: for journeys in a real browser. */
const app = process.env.FENVALE_APP ?? inProject('dist')
const port = Number(process.env.PORT ?? 5180)
const platform = await wholePlatform()
await serveApp(platform, app)
await platform.listen({ port, host: '0.0.0.0' })
const address = `http://localhost:${(platform.server.address() as AddressInfo).port}`
console.log(address)

// Whoever started this process as his own moves its time.
if (process.send) {
  stopTime()
  process.on('message', (seconds: number) => {
    passTime(seconds)
    process.send?.(address)
  })
  process.on('disconnect', () => process.exit())
  process.send(address)
}
