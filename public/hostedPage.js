/*
 * The native apps run this script in every page that the app shows in an iframe. A hosted map isn't made for iframes:
 * it has a global `map` with functions to call, and posts its messages to its own window.
 */
;(() => {
  const app = location.ancestorOrigins?.[0]
  if (parent === self || !['https://localhost', 'capacitor://localhost'].includes(app)) return

  addEventListener('message', (event) => {
    const { source, data } = event
    if (source === parent && event.origin === app && typeof data?.call === 'string') {
      // `map` may be declared by `let` or `const`, which don't set `window.map`.
      const functions = typeof map === 'undefined' ? undefined : map
      if (typeof functions?.[data.call] !== 'function') return
      // A page with its own listener would run the call twice.
      event.stopImmediatePropagation()
      functions[data.call](...data.args)
    } else if (source === self) parent.postMessage(data, app)
  })
})()
