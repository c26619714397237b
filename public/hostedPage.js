/*
 * The phone shells run this in every page that the app shows in a frame. A hosted map knows nothing
 * of frames: it has a global `map` with functions to call, and posts what it has to tell to itself.
 */
;(() => {
  const app = location.ancestorOrigins?.[0]
  if (parent === self || !['https://localhost', 'capacitor://localhost'].includes(app)) return

  addEventListener('message', (event) => {
    const { source, data } = event
    if (source === parent && event.origin === app && typeof data?.call === 'string') {
      // Pages may declare `map` in a way that `window` doesn't show.
      const functions = typeof map === 'undefined' ? undefined : map
      if (typeof functions?.[data.call] !== 'function') return
      // A page that listens by itself would do it twice.
      event.stopImmediatePropagation()
      functions[data.call](...data.args)
    } else if (source === self) parent.postMessage(data, app)
  })
})()
