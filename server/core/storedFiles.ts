import { randomUUID } from 'node:crypto'
import { extname } from 'node:path'
import type { FastifyReply, FastifyRequest } from 'fastify'
import { createErrorReply, RequestError } from './reply'

/** File types that a browser may display. All others are sent as downloads: an uploaded web page could run scripts. */
const displayableTypes: Record<string, string | undefined> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.mp4': 'video/mp4',
  '.mov': 'video/quicktime',
  '.webm': 'video/webm',
  '.mp3': 'audio/mpeg',
  '.pdf': 'application/pdf',
}

const maxBytes = 200 * 1024 * 1024
let usedBytes = 0
const files = new Map<string, Buffer>()
const originalNames = new Map<string, string>()

/** Returns the original name of an uploaded file. */
export const getOriginalName = (name = '') => originalNames.get(name)

/** Stores a file in memory. Deletes the oldest ones if there is no room. */
export function storeFile(name: string, bytes: Buffer) {
  usedBytes += bytes.length - (files.get(name)?.length ?? 0)
  files.delete(name)
  files.set(name, bytes)
  for (const [oldest, { length }] of files) {
    if (usedBytes <= maxBytes) break
    files.delete(oldest)
    usedBytes -= length
  }
}

export const isPicture = (name: string) => !!displayableTypes[extname(name)]?.startsWith('image/')

export const getFileUrl = (name: string) =>
  `/portal/api/mh/file/showFile/${encodeURIComponent(name)}`

/** Stores the file of an upload under a new name, which keeps only the extension of the original one. */
export async function receiveFile(request: FastifyRequest) {
  const part = await request.file()
  const bytes = await part?.toBuffer().catch(() => {
    throw new RequestError('文件过大，请重新选择', 206)
  })
  if (!part || !bytes?.length) throw new RequestError('请选择要上传的文件', 206)
  const name = randomUUID() + getExtension(part.filename, part.mimetype)
  storeFile(name, bytes)
  originalNames.set(name, part.filename)
  return { name, length: bytes.length }
}

/** Returns the file extension. It depends on the type if the name has none, as for pictures drawn in the browser. */
function getExtension(name: string, type?: string) {
  const extension = extname(name).toLowerCase()
  if (/^\.\w{1,5}$/.test(extension)) return extension
  return (
    Object.keys(displayableTypes).find((candidate) => displayableTypes[candidate] === type) ?? ''
  )
}

/** Whether the query requests the first frame of a video, which the platform's file storage can extract. */
export const isVideoPosterRequest = ({ query }: FastifyRequest) =>
  (query as { 'x-oss-process'?: string })['x-oss-process']?.startsWith('video/snapshot') ?? false
export const getVideoPosterUrl = ({ url }: FastifyRequest) =>
  `/images/photos/still-${url.replace(/\?.*/, '').replace(/\W+/g, '')}.jpg`

export function sendFile(request: FastifyRequest, reply: FastifyReply, name = '') {
  // A name with a slash is the path of a sample picture, which the server generates. Stored files have no slash.
  if (name.includes('/')) {
    const query = new URLSearchParams({ ...(request.query as object), size: 'photo' })
    return reply.redirect(`/images/${encodeURI(name)}?${query}`)
  }
  const bytes = files.get(name)
  if (!bytes) return reply.status(404).send(createErrorReply('文件不存在或已被清理', 404))
  const type = displayableTypes[extname(name)]
  if (type?.startsWith('video/') && isVideoPosterRequest(request))
    return reply.redirect(getVideoPosterUrl(request))
  reply.type(type ?? 'application/octet-stream')
  if (!type) reply.header('Content-Disposition', 'attachment')
  reply.header('X-Content-Type-Options', 'nosniff')
  reply.header('Accept-Ranges', 'bytes')

  const range = parseRange(request.headers.range, bytes.length)
  if (!range) return reply.send(bytes)
  const [start, end] = range
  if (start >= end) {
    return reply.status(416).header('Content-Range', `bytes */${bytes.length}`).send('')
  }
  reply.status(206).header('Content-Range', `bytes ${start}-${end - 1}/${bytes.length}`)
  return reply.send(bytes.subarray(start, end))
}

/** Parses a `Range` header, as video players send it: "bytes=0-", "bytes=100-199", "bytes=-500" (the last 500). */
function parseRange(header = '', length: number): [number, number] | undefined {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(header) ?? []
  if (first) return [Number(first), last ? Math.min(Number(last) + 1, length) : length]
  if (last) return [Math.max(length - Number(last), 0), length]
}
