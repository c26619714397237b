import { getRsaPublicKey } from './accountCalls'

interface PasswordForm {
  password: string
}

/**
 * Returns a copy of the form data with the password encrypted. Returns undefined if the server sends no valid key: the
 * form must then not be submitted.
 */
export async function encryptPassword<Form extends PasswordForm>(form: Form) {
  const key = (await getRsaPublicKey())?.data
  if (!key?.rsaPublicKey || !key.rsaPrivateUUID) return undefined
  const password = form.password && (await encrypt(form.password, key.rsaPublicKey))
  if (password === false) return undefined
  return { ...form, password, rsaPrivateUUID: key.rsaPrivateUUID }
}

async function encrypt(text: string, publicKey: string) {
  const { JSEncrypt } = await import('jsencrypt')
  const encryptor = new JSEncrypt()
  encryptor.setPublicKey(publicKey)
  return encryptor.encrypt(text)
}
