import {
  constants,
  generateKeyPairSync,
  type KeyObject,
  privateDecrypt,
  randomUUID,
} from 'node:crypto'
import { RequestError } from '../core/reply'

let keyPair: { publicKey: KeyObject; privateKey: KeyObject } | undefined
const issuedKeyIds = new Set<string>()

/** Returns the public key, and a key id that is valid for one password. */
export function createPasswordKey() {
  keyPair ??= generateKeyPairSync('rsa', { modulusLength: 2048 })
  const rsaPrivateUUID = randomUUID()
  issuedKeyIds.add(rsaPrivateUUID)
  const rsaPublicKey = keyPair.publicKey.export({ type: 'spki', format: 'der' }).toString('base64')
  return { rsaPublicKey, rsaPrivateUUID }
}

export function decryptPassword({
  password,
  rsaPrivateUUID = '',
}: {
  password?: string
  rsaPrivateUUID?: string
}) {
  if (!password) throw new RequestError('请输入密码')
  if (!keyPair || !issuedKeyIds.delete(rsaPrivateUUID)) throw new RequestError('页面已过期，请重试')
  try {
    // Some Node versions refuse to remove PKCS#1 v1.5 padding (00 02, nonzero bytes, 00), so it is removed here.
    const paddedBytes = privateDecrypt(
      { key: keyPair.privateKey, padding: constants.RSA_NO_PADDING },
      Buffer.from(password, 'base64'),
    )
    const paddingEnd = paddedBytes.indexOf(0, 2)
    const text = paddedBytes.toString('utf8', paddingEnd + 1)
    if (paddedBytes.readUInt16BE() === 2 && paddingEnd >= 10 && text) return text
  } catch {
    // Not encrypted with this key: throws below.
  }
  throw new RequestError('密码无法识别，请重试')
}
