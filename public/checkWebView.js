/*
 * Shows an explanation if the web view or browser is too old for the app, whose own scripts might not even be parsed.
 * `structuredClone` exists since Chromium 98 and iOS 15.4, the oldest versions in `vite.config.ts`. Version numbers don't
 * help: some phone makers count their web views in their own way.
 */
if (!window.structuredClone) location.replace('tooOld.html')
