import { type App, createApp } from 'vue'
import {
  type AuthorizationPage,
  type CarrierAuthorization,
  type CarrierFailure,
  otherLoginMethodChosenCode,
} from './carrierLogin'
import CarrierLoginPage from './CarrierLoginPage.vue'

const createFailure = (code: number, resultDesc: string): CarrierFailure => ({
  code,
  errMsg: '',
  metadata: { resultDesc },
})

/** Simulates the carrier's one-tap login in a browser: shows the authorization page and authorizes `phone`. */
export function createBrowserCarrierLogin(phone: string) {
  let activeApp: App | undefined
  const close = async () => {
    activeApp?.unmount()
    activeApp = undefined
  }

  function openPage(page: AuthorizationPage) {
    return new Promise<CarrierAuthorization | CarrierFailure>((resolve) => {
      const decline = () =>
        resolve(createFailure(otherLoginMethodChosenCode, '用户选择其他登录方式'))
      const authorize = () =>
        resolve(
          navigator.onLine
            ? { openid: crypto.randomUUID(), access_token: phone }
            : createFailure(30003, '网络异常，请检查网络后重试'),
        )
      const host = document.body.appendChild(document.createElement('div'))
      const app = createApp(CarrierLoginPage, {
        page,
        phone,
        onAuthorize: authorize,
        onChooseOtherLogin: decline,
      })
      // Going back closes the app page below, so the authorization page must close, too.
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
      return openPage(page)
    },
    close,
  }
}
