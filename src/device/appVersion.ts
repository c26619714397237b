import { version } from '../../package.json'
import { facility } from './facility'

/** Of the installed app, as the user's app shop knows it; in a browser, of the build. */
export const appVersion = facility({
  async native() {
    const { App } = await import('@capacitor/app')
    return { read: async () => (await App.getInfo()).version }
  },
  browser: () => ({ read: async () => version }),
})
