import { store } from '@/store/allStores'
import { delayedToast, type Toast, toast } from './messages'

/* Helpers on every component instance, for code outside the app. The app's own components import functions instead. */

function msg(
  title: string | number | undefined,
  duration = 2000,
  mask = true,
  icon: Toast['icon'] = 'none',
) {
  if (title) toast(String(title), { duration, mask, icon })
}

export const globalHelpers = { $store: store, $api: { msg }, $toast: delayedToast }

declare module 'vue' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ComponentCustomProperties extends Readonly<typeof globalHelpers> {}
}
