import { randomUUID } from 'node:crypto'
import { checkCaptcha, createCaptcha } from '../core/captchaPictures'
import { createAccount, createToken, type Person, personByPhone, revokeToken } from '../core/people'
import { type Feature, findUser, readParams, tokenOf } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { consumeSmsCode, sendSmsCode } from '../core/smsCodes'
import { createPasswordKey, decryptPassword } from './passwordKeys'

type LoginForm = ReturnType<typeof readParams>

const createAuthRecord = (person: Person) => {
  const { userId, phone, realName, nickname, headImg, district, entities, role } = person
  const [entity] = entities
  return {
    type: 'Bearer',
    token: createToken(person),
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

function logInByPassword({ phone = '', ...form }: LoginForm) {
  const password = decryptPassword(form)
  const person = personByPhone(phone)
  if (person?.password !== password) throw new RequestError('手机号或密码错误')
  return person
}

function logInBySmsCode({ phone = '', smsCode, imageKey, imageCode }: LoginForm) {
  checkCaptcha(imageKey, imageCode)
  const person = findRegisteredPerson(phone)
  consumeSmsCode(phone, smsCode)
  return person
}

/** Simulates a login through the mobile carrier: here the access token is the phone number itself. */
function logInByCarrier({ access_token: phone = '' }: LoginForm) {
  if (!/^1[3-9]\d{9}$/.test(phone)) throw new RequestError('一键登录失败，请使用账号密码登录')
  return personByPhone(phone) ?? createAccount(phone, randomUUID())
}

function findRegisteredPerson(phone: string) {
  const person = personByPhone(phone)
  if (!person) throw new RequestError('该手机号尚未注册')
  return person
}

function readNewPassword(form: LoginForm) {
  const password = decryptPassword(form)
  if (password.length < 8 || password.length > 12) throw new RequestError('密码长度应为8-12位')
  if (![undefined, password].includes(form.confirmPwd))
    throw new RequestError('两次输入的密码不一致')
  return password
}

function replacePassword({ phone = '', ...form }: LoginForm) {
  const person = findRegisteredPerson(phone)
  const password = readNewPassword(form)
  consumeSmsCode(phone, form.smsCode)
  person.password = password
  return ok(null, '修改成功')
}

export const addLoginRoutes: Feature = (platform) => {
  platform.get('/base/api/register/getRsaPublicKey', () => ok(createPasswordKey()))

  platform.get('/base/api/captchaLetterCode', (_, reply) => {
    const { key, picture } = createCaptcha()
    return reply
      .header('imageKey', key)
      .header('Cache-Control', 'no-store')
      .type('image/png')
      .send(picture)
  })

  platform.get('/base/api/register/sendMsgBrenu', (request) => {
    const { phone = '', imageKey, imageCode } = readParams(request)
    checkCaptcha(imageKey, imageCode)
    sendSmsCode(phone)
    return ok(null, '验证码已发送')
  })

  platform.get('/base/api/register/sendMsg', (request) => {
    sendSmsCode(readParams(request).phone ?? '')
    return ok(null, '验证码已发送')
  })

  platform.get('/base/api/isRegister', (request) => {
    findRegisteredPerson(readParams(request).phone ?? '')
    return ok(null, '该手机号已经注册')
  })

  platform.post('/base/api/phone/login', (request) => {
    const form = readParams(request)
    const logIn = form.access_token
      ? logInByCarrier
      : form.smsCode === undefined
        ? logInByPassword
        : logInBySmsCode
    return ok(createAuthRecord(logIn(form)), '登录成功')
  })

  platform.post('/base/api/register/registerUser', (request) => {
    const { phone = '', ...form } = readParams(request)
    checkCaptcha(form.imageKey, form.imageCode)
    const password = readNewPassword(form)
    if (personByPhone(phone)) throw new RequestError('该手机号已经注册过了，您可以直接登录')
    consumeSmsCode(phone, form.smsCode)
    createAccount(phone, password)
    return ok(null, '注册成功')
  })

  platform.put('/base/api/phone/forgot', (request) => {
    const form = readParams(request)
    checkCaptcha(form.imageKey, form.imageCode)
    return replacePassword(form)
  })

  // Password change in the settings: requires neither login nor captcha, only the SMS code.
  platform.put('/base/api/phone/forgotPassword', (request) => replacePassword(readParams(request)))

  // Succeeds for an expired login too, so that the app can log out without an error.
  platform.post('/base/api/logout', (request) => {
    const person = findUser(request)
    revokeToken(tokenOf(request) ?? '')
    return ok({ cellphone: person?.phone ?? '' })
  })
}
