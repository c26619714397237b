import { randomInt, randomUUID } from 'node:crypto'
import { crc32, deflateSync } from 'node:zlib'
import { now } from './now'
import { Refusal } from './reply'
import { isFixedCaptcha } from './smsCodes'

const lifetime = 10 * 60_000
const shown = new Map<string, { code: string; until: number }>()

export function newCaptcha() {
  const time = now().valueOf()
  for (const [key, { until }] of shown) if (until < time) shown.delete(key)
  const key = randomUUID()
  const code = String(randomInt(1000, 10_000))
  shown.set(key, { code, until: time + lifetime })
  return { key, picture: drawDigits(code) }
}

/** Checks a captcha without using it up: the same one serves for the SMS code and for the form that follows. */
export function checkCaptcha(key = '', code = '') {
  const valid = shown.get(key)
  if (isFixedCaptcha(code)) return
  if (!valid || valid.until < now().valueOf()) throw new Refusal('图形验证码已过期，请点击图片刷新')
  if (valid.code !== code.trim()) throw new Refusal('图形验证码错误')
}

/** Dot patterns of the digits: seven rows of five dots. */
const digits = [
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

const [width, height, dot, advance] = [120, 40, 4, 28]

function drawDigits(code: string) {
  const grey = Array.from({ length: height }, () =>
    Uint8Array.from({ length: width }, () => (randomInt(12) ? 242 : 180)),
  )
  ;[...code].forEach((digit, place) => {
    const [left, top] = [6 + place * advance + randomInt(5), 2 + randomInt(9)]
    digits[Number(digit)]?.forEach((row, y) => {
      for (let x = 0; x < row.length * dot; x++)
        if (row[Math.floor(x / dot)] === '1')
          for (let line = 0; line < dot; line++)
            grey[top + y * dot + line]?.fill(50, left + x, left + x + 1)
    })
  })
  return png(grey)
}

function png(grey: Uint8Array[]) {
  const header = Buffer.alloc(13)
  header.writeUInt32BE(width, 0)
  header.writeUInt32BE(height, 4)
  header[8] = 8 // Bits a dot; all else 0: greyscale, unfiltered.
  const lines = Buffer.concat(grey.flatMap((line) => [Buffer.of(0), line]))
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(lines)),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

function chunk(name: string, data: Buffer) {
  const named = Buffer.concat([Buffer.from(name, 'latin1'), data])
  const frame = Buffer.alloc(8)
  frame.writeUInt32BE(data.length, 0)
  frame.writeUInt32BE(crc32(named), 4)
  return Buffer.concat([frame.subarray(0, 4), named, frame.subarray(4)])
}
