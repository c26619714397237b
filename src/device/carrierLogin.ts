import { Capacitor, registerPlugin } from '@capacitor/core'
import { settings } from '@/settings'
import { facility } from './facility'

/** Content of the authorization page, besides the number and the carrier's own texts. */
export interface AuthorizationPage {
  title: string
  /** Image URLs. */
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
  /** `otherLoginCode`, or the carrier's own code. */
  code: number
  errMsg: string
  metadata: { resultDesc: string }
}

export const otherLoginCode = 30002

interface CarrierLoginFacility {
  /** Whether device and network allow a one-tap login now. */
  preLogin: () => Promise<boolean>
  /** Opens the authorization page over the app. It stays open after the answer, until `close`. */
  login: (page: AuthorizationPage) => Promise<CarrierAuthorization | CarrierFailure>
  /** Does nothing while no page is open. */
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
    const { browserCarrierLogin } = await import('./browserCarrierLogin')
    return browserCarrierLogin(oneTapPhone)
  },
})
