import compress from '@fastify/compress'
import files from '@fastify/static'
import type { FastifyInstance } from 'fastify'

/** Sends a built app as its host should: compressed, and for good what never changes. */
export const serveApp = (server: FastifyInstance, root: string, prefix = '/') =>
  server.register(async (app) => {
    await app.register(compress)
    await app.register(files, {
      root,
      prefix,
      decorateReply: false,
      cacheControl: false,
      // A file with a hash in its name never changes; which ones there are, the start page tells.
      setHeaders(reply, path) {
        const isForGood = /[\\/]assets[\\/]/.test(path)
        reply.setHeader('Cache-Control', isForGood ? 'max-age=31536000, immutable' : 'no-cache')
      },
    })
  })
