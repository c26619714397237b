import { randomUUID } from 'node:crypto'
import { checkCaptcha, newCaptcha } from '../core/captchaPictures'
import { endToken, newToken, type Person, personByPhone, register } from '../core/people'
import { askedBy, type Feature, textsOf, tokenOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { sendSmsCode, spendSmsCode } from '../core/smsCodes'
import { newPasswordKey, readPassword } from './passwordKeys'

type Form = ReturnType<typeof textsOf>

const authRecord = (person: Person) => {
  const { userId, phone, realName, nickname, headImg, district, entities, role } = person
  const [entity] = entities
  return {
    type: 'Bearer',
    token: newToken(person),
    userId,
    username: phone,
    cellphone: phone,
    realName,
    nickname,
    headImg,
    district,
    jyztId: entity?.id ?? '',
    jyztmc: entity?.name ?? '',
    jyztShzt: entity?.shzt ?? '',
    role: role ?? '',
  }
}

function byPassword({ phone = '', ...form }: Form) {
  const password = readPassword(form)
  const person = personByPhone(phone)
  if (person?.password !== password) throw new Refusal('手机号或密码错误')
  return person
}

function bySmsCode({ phone = '', smsCode, imageKey, imageCode }: Form) {
  checkCaptcha(imageKey, imageCode)
  const person = registered(phone)
  spendSmsCode(phone, smsCode)
  return person
}

/** The mock server has no carrier: the access token is the phone number. */
function byCarrier({ access_token: phone = '' }: Form) {
  if (!/^1[3-9]\d{9}$/.test(phone)) throw new Refusal('一键登录失败，请使用账号密码登录')
  return personByPhone(phone) ?? register(phone, randomUUID())
}

function registered(phone: string) {
  const person = personByPhone(phone)
  if (!person) throw new Refusal('该手机号尚未注册')
  return person
}

function newPassword(form: Form) {
  const password = readPassword(form)
  if (password.length < 8 || password.length > 12) throw new Refusal('密码长度应为8-12位')
  return password
}

function replacePassword({ phone = '', ...form }: Form) {
  const person = registered(phone)
  const password = newPassword(form)
  spendSmsCode(phone, form.smsCode)
  person.password = password
  return ok(null, '修改成功')
}

export const login: Feature = (platform) => {
  platform.get('/base/api/register/getRsaPublicKey', () => ok(newPasswordKey()))

  platform.get('/base/api/captchaLetterCode', (_, reply) => {
    const { key, picture } = newCaptcha()
    return reply
      .header('imageKey', key)
      .header('Cache-Control', 'no-store')
      .type('image/png')
      .send(picture)
  })

  platform.get('/base/api/register/sendMsgBrenu', (request) => {
    const { phone = '', imageKey, imageCode } = textsOf(request)
    checkCaptcha(imageKey, imageCode)
    sendSmsCode(phone)
    return ok(null, '验证码已发送')
  })

  platform.get('/base/api/register/sendMsg', (request) => {
    sendSmsCode(textsOf(request).phone ?? '')
    return ok(null, '验证码已发送')
  })

  platform.get('/base/api/isRegister', (request) => {
    registered(textsOf(request).phone ?? '')
    return ok(null, '该手机号已经注册')
  })

  platform.post('/base/api/phone/login', (request) => {
    const form = textsOf(request)
    const way = form.access_token ? byCarrier : form.smsCode === undefined ? byPassword : bySmsCode
    return ok(authRecord(way(form)), '登录成功')
  })

  platform.post('/base/api/register/registerUser', (request) => {
    const { phone = '', ...form } = textsOf(request)
    checkCaptcha(form.imageKey, form.imageCode)
    const password = newPassword(form)
    if (personByPhone(phone)) throw new Refusal('该手机号已经注册过了，您可以直接登录')
    spendSmsCode(phone, form.smsCode)
    register(phone, password)
    return ok(null, '注册成功')
  })

  platform.put('/base/api/phone/forgot', (request) => {
    const form = textsOf(request)
    checkCaptcha(form.imageKey, form.imageCode)
    return replacePassword(form)
  })

  // Password change in the settings: requires neither login nor captcha, only the SMS code.
  platform.put('/base/api/phone/forgotPassword', (request) => replacePassword(textsOf(request)))

  // Succeeds for an expired login too, so that the app can log out without an error.
  platform.post('/base/api/logout', (request) => {
    const person = askedBy(request)
    endToken(tokenOf(request) ?? '')
    return ok({ cellphone: person?.phone ?? '' })
  })
}
