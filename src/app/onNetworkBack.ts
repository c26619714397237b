import { getCurrentScope, onScopeDispose } from 'vue'
import { network } from '@/device/network'

const hooks = new Set<() => unknown>()
let networkWatch: Promise<unknown> | undefined

/**
 * Runs `hook` each time the phone goes online, until the component is unmounted. Native apps also run it when the phone
 * changes to another network.
 */
export function onNetworkBack(hook: () => unknown) {
  hooks.add(hook)
  if (getCurrentScope()) onScopeDispose(() => hooks.delete(hook))
  networkWatch ??= network
    .watch((type) => {
      if (type !== 'none') for (const run of [...hooks]) run()
    })
    .catch(console.warn)
}
