import { logIn } from '@/api/client/session'
import { requestLogin } from '@/api/people/accountCalls'
import { toast } from '@/app/messages'
import { imageUrl } from '@/components/media/imageUrl'
import {
  type AuthorizationPage,
  type CarrierAuthorization,
  carrierLogin,
  otherLoginCode,
} from '@/device/carrierLogin'
import { settings } from '@/settings'
import { wait } from '@/utils/wait'
import { showLoginToast } from './showLoginToast'

const authorizationPage = (): AuthorizationPage => ({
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
 * Offers a login with the phone's own number, verified by the carrier, if device and network support it. `wanted`
 * returns whether the user is still on the login page.
 */
export async function offerOneTapLogin(wanted: () => boolean, loggedIn: () => unknown) {
  if (!(await carrierLogin.preLogin())) return
  while (wanted()) {
    const answer = await carrierLogin.login(authorizationPage())
    if ('code' in answer) {
      if (answer.code !== otherLoginCode) {
        toast(answer.errMsg || answer.metadata.resultDesc)
        await wait(500)
      }
      break
    }
    const outcome = await logInWithCarrier(answer)
    // Without a response from the server, the offer stays open: the user can try again or decline.
    if (outcome === 'unanswered') continue
    await wait(1000)
    if (outcome === 'loggedIn') loggedIn()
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
