import { facility, platform } from './facility'

/** How each system knows an app. */
export interface AppIdentity {
  androidPackage: string
  /** With its colon and slashes. */
  iosScheme: string
}

interface OtherAppsFacility {
  /** Never true in a browser, which keeps this from its pages. */
  isInstalled: (app: AppIdentity) => Promise<boolean>
  /** Opens an address by its scheme: in the app that knows it, or `https:` in the system's browser. */
  open: (address: string) => Promise<void>
  /** Opens the phone's dialler with the number. */
  call: (number: string) => Promise<void>
}

const telephone = (number: string) => `tel:${encodeURI(number)}`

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
      call: (number) => open(telephone(number)),
    }
  },
  browser: () => ({
    isInstalled: async () => false,
    open: async (address) => void window.open(address, '_blank', 'noopener'),
    call: async (number) => void (location.href = telephone(number)),
  }),
})
