/*
 * Encrypts passwords with a real RSA key pair: the public key arrives in a faked `fetch` reply,
 * and the private key stays here for decryption. A queued reply answers one request, so each test
 * queues its own first.
 */
import { constants, generateKeyPairSync, privateDecrypt } from 'node:crypto'
import { expect, test, vi } from 'vitest'
import { encryptPassword } from './encryptPassword'

vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn(), topPage: { value: undefined } }))

const keys = generateKeyPairSync('rsa', { modulusLength: 1024 })
const rsaPublicKey = keys.publicKey.export({ type: 'spki', format: 'der' }).toString('base64')

const mockKeyReply = (data: unknown) =>
  vi
    .spyOn(globalThis, 'fetch')
    .mockResolvedValueOnce(new Response(JSON.stringify({ code: 200, msg: '', data })))

test('encrypts the password without changing the form', async () => {
  mockKeyReply({ rsaPublicKey, rsaPrivateUUID: 'k1' })
  const form = { phone: '1', password: 'Reis-88' }
  const encryptedForm = await encryptPassword(form)
  expect(encryptedForm).toMatchObject({ phone: '1', rsaPrivateUUID: 'k1' })
  expect(JSON.stringify(encryptedForm)).not.toContain('Reis-88')
  expect(form.password).toBe('Reis-88')

  // Node refuses to remove PKCS#1 v1.5 padding, so the test removes it.
  const block = privateDecrypt(
    { key: keys.privateKey, padding: constants.RSA_NO_PADDING },
    Buffer.from(encryptedForm?.password ?? '', 'base64'),
  )
  // The 128-byte block is 0, 2, nonzero padding, 0, text. Searching from index 2 skips the leading
  // 0; with 7 characters of text, the separator is at index 120.
  expect(block.subarray(block.indexOf(0, 2) + 1).toString()).toBe('Reis-88')
})

test('an empty password stays empty', async () => {
  mockKeyReply({ rsaPublicKey, rsaPrivateUUID: 'k1' })
  expect(await encryptPassword({ password: '' })).toEqual({ password: '', rsaPrivateUUID: 'k1' })
})

// The first two replies fail the check for missing fields; the third reaches the encryptor, which
// returns false.
test.each([null, { rsaPrivateUUID: 'k1' }, { rsaPublicKey: 'not a key', rsaPrivateUUID: 'k1' }])(
  'returns undefined for the invalid key %j',
  async (key) => {
    mockKeyReply(key)
    expect(await encryptPassword({ password: 'Reis-88' })).toBeUndefined()
  },
)
