import {
  constants,
  generateKeyPairSync,
  type KeyObject,
  privateDecrypt,
  randomUUID,
} from 'node:crypto'
import { Refusal } from '../core/reply'

let pair: { publicKey: KeyObject; privateKey: KeyObject } | undefined
const issued = new Set<string>()

/** Returns the public key, and a key id that is valid for one password. */
export function newPasswordKey() {
  pair ??= generateKeyPairSync('rsa', { modulusLength: 2048 })
  const rsaPrivateUUID = randomUUID()
  issued.add(rsaPrivateUUID)
  const rsaPublicKey = pair.publicKey.export({ type: 'spki', format: 'der' }).toString('base64')
  return { rsaPublicKey, rsaPrivateUUID }
}

export function readPassword({
  password,
  rsaPrivateUUID = '',
}: {
  password?: string
  rsaPrivateUUID?: string
}) {
  if (!password) throw new Refusal('请输入密码')
  if (!pair || !issued.delete(rsaPrivateUUID)) throw new Refusal('页面已过期，请重试')
  try {
    // Node refuses to remove PKCS#1 v1.5 padding, so this does: 00 02, bytes other than 00, 00, the text.
    const padded = privateDecrypt(
      { key: pair.privateKey, padding: constants.RSA_NO_PADDING },
      Buffer.from(password, 'base64'),
    )
    const end = padded.indexOf(0, 2)
    const text = padded.toString('utf8', end + 1)
    if (padded.readUInt16BE() === 2 && end >= 10 && text) return text
  } catch {
    // Not encrypted with this key: refused below.
  }
  throw new Refusal('密码无法识别，请重试')
}
