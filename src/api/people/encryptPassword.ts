import { getRsaPublicKey } from './accountCalls'

interface PasswordForm {
  password: string
  /** The repetition, where a form sends it along. */
  confirmPwd?: string
}

/**
 * A copy of the form that is fit to be sent: passwords are ciphertext under a fresh key. Without a
 * usable key there is none, and the form must not be sent.
 */
export async function encryptPassword<Form extends PasswordForm>(form: Form) {
  const key = (await getRsaPublicKey())?.data
  if (!key?.rsaPublicKey || !key.rsaPrivateUUID) return undefined
  const password = form.password && (await encrypt(form.password, key.rsaPublicKey))
  if (password === false) return undefined
  const repetition = form.confirmPwd === undefined ? {} : { confirmPwd: password }
  return { ...form, ...repetition, password, rsaPrivateUUID: key.rsaPrivateUUID }
}

async function encrypt(text: string, publicKey: string) {
  const { JSEncrypt } = await import('jsencrypt')
  const encryptor = new JSEncrypt()
  encryptor.setPublicKey(publicKey)
  return encryptor.encrypt(text)
}
