import files from '@fastify/static'
import { fileURLToPath } from 'node:url'
import { createPlatform } from './platform'

/** The platform with the built app on one port, without Vite: for journeys in a real browser. */
const port = Number(process.env.PORT ?? 5180)
const platform = await createPlatform()
await platform.register(files, { root: fileURLToPath(new URL('../dist', import.meta.url)) })
await platform.listen({ port, host: '0.0.0.0' })
console.log(`http://localhost:${port}`)
