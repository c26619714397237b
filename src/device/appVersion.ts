import { version } from '../../package.json'
import { facility } from './facility'

/** Reads the version of the installed app; in a browser, the version of the build. */
export const appVersion = facility({
  async native() {
    const { App } = await import('@capacitor/app')
    return { read: async () => (await App.getInfo()).version }
  },
  browser: () => ({ read: async () => version }),
})
