import { Capacitor, registerPlugin } from '@capacitor/core'
import { settings } from '@/settings'
import { facility } from './facility'

/** Content of the page on which the user allows the login. The carrier adds the phone number and its own texts. */
export interface AuthorizationPage {
  title: string
  /** URL of an image, like the next three members. */
  background: string
  logo: string
  tickedBox: string
  untickedBox: string
  loginButton: string
  otherLoginButton: string
  /** Text before the links. */
  agreement: string
  links: { text: string; address: string }[]
}

/** Credentials that the server exchanges for a login. */
export interface CarrierAuthorization {
  openid: string
  access_token: string
}

export interface CarrierFailure {
  /** `otherLoginMethodChosenCode`, or the carrier's own error code. */
  code: number
  errMsg: string
  metadata: { resultDesc: string }
}

export const otherLoginMethodChosenCode = 30002

interface CarrierLoginFacility {
  /** Whether the device and its network currently allow a one-tap login. */
  preLogin: () => Promise<boolean>
  /** Opens the authorization page over the app. It stays open after the user's choice, until `close` is called. */
  login: (page: AuthorizationPage) => Promise<CarrierAuthorization | CarrierFailure>
  /** Closes the authorization page, if it is open. */
  close: () => Promise<void>
}

interface CarrierLoginPlugin {
  preLogin: () => Promise<{ available: boolean }>
  login: (page: AuthorizationPage) => Promise<CarrierAuthorization | CarrierFailure>
  close: () => Promise<void>
}

const pluginName = 'CarrierLogin'

const unavailableLogin: CarrierLoginFacility = {
  preLogin: async () => false,
  login: () => Promise.reject(new Error('This device offers no one-tap login')),
  close: async () => {},
}

export const carrierLogin = facility<CarrierLoginFacility>({
  native() {
    if (!Capacitor.isPluginAvailable(pluginName)) return unavailableLogin
    const plugin = registerPlugin<CarrierLoginPlugin>(pluginName)
    return {
      preLogin: async () => (await plugin.preLogin()).available,
      login: (page) => plugin.login(page),
      close: () => plugin.close(),
    }
  },
  async browser() {
    const { oneTapPhone } = settings
    if (!oneTapPhone) return unavailableLogin
    const { createBrowserCarrierLogin } = await import('./browserCarrierLogin')
    return createBrowserCarrierLogin(oneTapPhone)
  },
})
