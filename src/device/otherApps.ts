import { facility, platform } from './facility'

/** Identifiers of an app on Android and iOS. */
export interface AppIdentity {
  androidPackage: string
  /** URL scheme, with colon and slashes. */
  iosScheme: string
}

interface OtherAppsFacility {
  /** Always false in a browser, where pages can't detect apps. */
  isInstalled: (app: AppIdentity) => Promise<boolean>
  /** Opens a URL in the app that handles its scheme; `https:` opens in the system's browser. */
  open: (url: string) => Promise<void>
  /** Opens the phone's dialler with the number. */
  call: (number: string) => Promise<void>
}

const telUrl = (number: string) => `tel:${encodeURI(number)}`

export const otherApps = facility<OtherAppsFacility>({
  async native() {
    const { AppLauncher } = await import('@capacitor/app-launcher')
    const open = async (url: string) => {
      const { completed } = await AppLauncher.openUrl({ url })
      if (!completed) throw new Error(`No app opens ${url}`)
    }
    return {
      async isInstalled({ androidPackage, iosScheme }) {
        const url = platform() === 'android' ? androidPackage : iosScheme
        return (await AppLauncher.canOpenUrl({ url })).value
      },
      open,
      call: (number) => open(telUrl(number)),
    }
  },
  browser: () => ({
    isInstalled: async () => false,
    open: async (url) => void window.open(url, '_blank', 'noopener'),
    call: async (number) => void (location.href = telUrl(number)),
  }),
})
