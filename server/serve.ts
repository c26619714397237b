import compress from '@fastify/compress'
import files from '@fastify/static'
import type { AddressInfo } from 'node:net'
import { fileURLToPath } from 'node:url'
import { passTime, stopTime } from './core/now'
import { createPlatform } from './core/platform'

/** The platform with the built app on one port, without Vite: for journeys in a real browser. */
const app = process.env.FENVALE_APP ?? fileURLToPath(new URL('../dist', import.meta.url))
const port = Number(process.env.PORT ?? 5180)
const platform = await createPlatform()
await platform.register(compress)
await platform.register(files, {
  root: app,
  cacheControl: false,
  // A file with a hash in its name never changes; which ones there are, the start page tells.
  setHeaders(reply, path) {
    const isForGood = /[\\/]assets[\\/]/.test(path)
    reply.setHeader('Cache-Control', isForGood ? 'max-age=31536000, immutable' : 'no-cache')
  },
})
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
