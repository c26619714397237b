import compress from '@fastify/compress'
import files from '@fastify/static'
import type { FastifyInstance } from 'fastify'

/** Serves a built app like a real host: compressed, and with long caching for files that never change. */
export const serveApp = (server: FastifyInstance, root: string, prefix = '/') =>
  server.register(async (app) => {
    await app.register(compress)
    await app.register(files, {
      root,
      prefix,
      decorateReply: false,
      cacheControl: false,
      // Files with a hash in their name never change. `index.html` refers to the current ones and is always
      // revalidated.
      setHeaders(reply, path) {
        const isImmutable = /[\\/]assets[\\/]/.test(path)
        reply.setHeader('Cache-Control', isImmutable ? 'max-age=31536000, immutable' : 'no-cache')
      },
    })
  })
