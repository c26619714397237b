import { type App, createApp } from 'vue'
import {
  type AuthorizationPage,
  type CarrierAuthorization,
  type CarrierFailure,
  otherLoginCode,
} from './carrierLogin'
import CarrierLoginPage from './CarrierLoginPage.vue'

const failure = (code: number, resultDesc: string): CarrierFailure => ({
  code,
  errMsg: '',
  metadata: { resultDesc },
})

/** Shows the authorization page itself and authorizes the given number. */
export function browserCarrierLogin(phone: string) {
  let activeApp: App | undefined
  const close = async () => {
    activeApp?.unmount()
    activeApp = undefined
  }

  function open(page: AuthorizationPage) {
    return new Promise<CarrierAuthorization | CarrierFailure>((resolve) => {
      const decline = () => resolve(failure(otherLoginCode, '用户选择其他登录方式'))
      const authorize = () =>
        resolve(
          navigator.onLine
            ? { openid: crypto.randomUUID(), access_token: phone }
            : failure(30003, '网络异常，请检查网络后重试'),
        )
      const host = document.body.appendChild(document.createElement('div'))
      const app = createApp(CarrierLoginPage, {
        page,
        phone,
        onAuthorize: authorize,
        onChooseOtherLogin: decline,
      })
      // Back navigation leaves the page below, so this one must close too.
      const onLeave = () => {
        decline()
        void close()
      }
      addEventListener('popstate', onLeave)
      app.onUnmount(() => {
        removeEventListener('popstate', onLeave)
        host.remove()
      })
      app.mount(host)
      activeApp = app
    })
  }

  return {
    preLogin: async () => navigator.onLine,
    async login(page: AuthorizationPage) {
      await close()
      return open(page)
    },
    close,
  }
}
