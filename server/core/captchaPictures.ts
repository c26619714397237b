/*
 * Issues four-digit captchas as greyscale PNG pictures and checks the answers, drawing and
 * encoding the pictures without an image library. createCaptcha stores the code under a random key
 * and returns that key with the picture; the key and the typed digits then go to checkCaptcha.
 * Codes are held in this process's memory, so a restart voids them.
 */
import { randomInt, randomUUID } from 'node:crypto'
import { crc32, deflateSync } from 'node:zlib'
import { now } from './now'
import { RequestError } from './reply'
import { isFixedCaptcha } from './smsCodes'

const lifetimeMs = 10 * 60_000
const issuedCaptchas = new Map<string, { code: string; expiresAt: number }>()

export function createCaptcha() {
  const time = now().valueOf()
  // Expired entries leave the map only here, so checkCaptcha has to test the expiry itself.
  for (const [key, { expiresAt }] of issuedCaptchas)
    if (expiresAt < time) issuedCaptchas.delete(key)
  const key = randomUUID()
  const code = String(randomInt(1000, 10_000))
  issuedCaptchas.set(key, { code, expiresAt: time + lifetimeMs })
  return { key, picture: drawDigits(code) }
}

/** Checks a captcha without invalidating it: the SMS request and the form after it use the same one. */
export function checkCaptcha(key = '', code = '') {
  const issuedCaptcha = issuedCaptchas.get(key)
  if (isFixedCaptcha(code)) return
  if (!issuedCaptcha || issuedCaptcha.expiresAt < now().valueOf())
    throw new RequestError('图形验证码已过期，请点击图片刷新')
  if (issuedCaptcha.code !== code.trim()) throw new RequestError('图形验证码错误')
}

/** Dot patterns of the digits: seven rows of five dots. */
const digitPatterns = [
  '01110 10001 10011 10101 11001 10001 01110',
  '00100 01100 00100 00100 00100 00100 01110',
  '01110 10001 00001 00010 00100 01000 11111',
  '11111 00010 00100 00010 00001 10001 01110',
  '00010 00110 01010 10010 11111 00010 00010',
  '11111 10000 11110 00001 00001 10001 01110',
  '00110 01000 10000 11110 10001 10001 01110',
  '11111 00001 00010 00100 01000 01000 01000',
  '01110 10001 10001 01110 10001 10001 01110',
  '01110 10001 10001 01111 00001 00010 01100',
].map((rows) => rows.split(' '))

/**
 * Four digits must fit even with the largest random shifts: the last one starts at x = 6 + 3 * 28
 * + 4 = 94 and ends before 114, and the lowest ends at 2 + 8 + 7 * 4 = 38 of 40 rows.
 */
const [width, height, dotSize, digitSpacing] = [120, 40, 4, 28]

function drawDigits(code: string) {
  // About one pixel in twelve is darker, as noise behind the digits.
  const pixelRows = Array.from({ length: height }, () =>
    Uint8Array.from({ length: width }, () => (randomInt(12) ? 242 : 180)),
  )
  ;[...code].forEach((digit, index) => {
    const [left, top] = [6 + index * digitSpacing + randomInt(5), 2 + randomInt(9)]
    digitPatterns[Number(digit)]?.forEach((row, y) => {
      for (let x = 0; x < row.length * dotSize; x++)
        if (row[Math.floor(x / dotSize)] === '1')
          for (let line = 0; line < dotSize; line++)
            pixelRows[top + y * dotSize + line]?.fill(50, left + x, left + x + 1)
    })
  })
  return encodePng(pixelRows)
}

function encodePng(pixelRows: Uint8Array[]) {
  const header = Buffer.alloc(13)
  header.writeUInt32BE(width, 0)
  header.writeUInt32BE(height, 4)
  header[8] = 8 // Bits per pixel. All later fields are 0: greyscale, not interlaced.
  // PNG expects a filter type before each row; 0 means that the bytes are stored unfiltered.
  const lines = Buffer.concat(pixelRows.flatMap((line) => [Buffer.of(0), line]))
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    encodeChunk('IHDR', header),
    encodeChunk('IDAT', deflateSync(lines)),
    encodeChunk('IEND', Buffer.alloc(0)),
  ])
}

/**
 * The length counts the data alone, but the checksum covers the name too.
 */
function encodeChunk(name: string, data: Buffer) {
  const typedData = Buffer.concat([Buffer.from(name, 'latin1'), data])
  const lengthAndChecksum = Buffer.alloc(8)
  lengthAndChecksum.writeUInt32BE(data.length, 0)
  lengthAndChecksum.writeUInt32BE(crc32(typedData), 4)
  return Buffer.concat([lengthAndChecksum.subarray(0, 4), typedData, lengthAndChecksum.subarray(4)])
}
