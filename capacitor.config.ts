import type { CapacitorConfig } from '@capacitor/cli'

// With it, a phone shows the app of a development server, which is tried out beside its stand-in platform.
const liveAddress = process.env.LIVE_ADDRESS

export default {
  appId: 'com.fenvale.app',
  appName: 'Fenvale',
  webDir: 'dist',
  server: {
    // Shown where the web view is too old, or the app can't load.
    errorPath: 'tooOld.html',
    ...(liveAddress && { url: liveAddress, cleartext: true }),
  },
  android: { minWebViewVersion: 98 },
  plugins: {
    // It goes by itself: an app whose script can't start would stay under it for ever.
    SplashScreen: {
      launchShowDuration: 1500,
      launchAutoHide: true,
      showSpinner: false,
      backgroundColor: '#00B42A',
    },
    // Pages draw beneath the bar. Its style is named after the ground: light, with dark text.
    StatusBar: { overlaysWebView: true, style: 'LIGHT', backgroundColor: '#FFFFFF' },
    // Tells the insets by the variables that the styles read.
    SystemBars: { insetsHandling: 'css', initialViewportFitValueHint: 'cover', style: 'LIGHT' },
  },
} satisfies CapacitorConfig
