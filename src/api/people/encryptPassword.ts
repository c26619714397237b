import { getRsaPublicKey } from './accountCalls'

interface PasswordForm {
  password: string
  /** Confirmed password, if the form sends it. */
  confirmPwd?: string
}

/**
 * Returns a copy of the form data with encrypted passwords. Returns undefined if the server sends no valid key: the
 * form must then not be submitted.
 */
export async function encryptPassword<Form extends PasswordForm>(form: Form) {
  const key = (await getRsaPublicKey())?.data
  if (!key?.rsaPublicKey || !key.rsaPrivateUUID) return undefined
  const password = form.password && (await encrypt(form.password, key.rsaPublicKey))
  if (password === false) return undefined
  const confirmedPassword = form.confirmPwd === undefined ? {} : { confirmPwd: password }
  return { ...form, ...confirmedPassword, password, rsaPrivateUUID: key.rsaPrivateUUID }
}

async function encrypt(text: string, publicKey: string) {
  const { JSEncrypt } = await import('jsencrypt')
  const encryptor = new JSEncrypt()
  encryptor.setPublicKey(publicKey)
  return encryptor.encrypt(text)
}
