import { logIn } from '@/api/client/session'
import { requestLogin } from '@/api/people/accountCalls'
import { toast } from '@/app/messages'
import { imageUrl } from '@/components/media/imageUrl'
import {
  type AuthorizationPage,
  type CarrierAuthorization,
  carrierLogin,
  otherLoginMethodChosenCode,
} from '@/device/carrierLogin'
import { settings } from '@/settings'
import { wait } from '@/utils/wait'
import { showLoginToast } from './showLoginToast'

const createAuthorizationPage = (): AuthorizationPage => ({
  title: '快速登录',
  background: imageUrl('login/background.png'),
  logo: imageUrl('login/logo.png'),
  tickedBox: imageUrl('login/ticked.png'),
  untickedBox: imageUrl('login/unticked.png'),
  loginButton: '本机号码一键登录',
  otherLoginButton: '账号密码登录',
  agreement: '我已认真阅读并同意',
  links: [
    { text: '《平台服务协议》', address: settings.serviceAgreementPage },
    { text: '《平台隐私政策》', address: settings.privacyPolicyPage },
  ],
})

/**
 * Offers a login with the phone's own number, which the mobile carrier verifies, if the device and its network support
 * it. `isStillHere` returns whether the user is still on the login page.
 */
export async function offerOneTapLogin(isStillHere: () => boolean, onLogin: () => unknown) {
  if (!(await carrierLogin.preLogin())) return
  while (isStillHere()) {
    const result = await carrierLogin.login(createAuthorizationPage())
    if ('code' in result) {
      if (result.code !== otherLoginMethodChosenCode) {
        toast(result.errMsg || result.metadata.resultDesc)
        await wait(500)
      }
      break
    }
    const outcome = await logInWithCarrier(result)
    // Without a response from the server, offers the login again: the user can retry or choose another method.
    if (outcome === 'unanswered') continue
    await wait(1000)
    if (outcome === 'loggedIn') onLogin()
    break
  }
  await carrierLogin.close()
}

async function logInWithCarrier({ openid, access_token }: CarrierAuthorization) {
  const reply = await requestLogin({ openid, access_token, type: '1', app: 'fenvale' })
  if (!reply) return 'unanswered'
  if (reply.code === 200) {
    showLoginToast(logIn(reply.data))
    return 'loggedIn'
  }
  if (reply.code === 500) toast(reply.msg, { duration: 1000 })
  else toast('一键登录失败', { duration: 2000 })
  return 'refused'
}
