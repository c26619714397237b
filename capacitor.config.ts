import type { CapacitorConfig } from '@capacitor/cli'

// URL of a development server. If set, the phone loads the app from there, for testing with the mock server.
const liveAddress = process.env.LIVE_ADDRESS

export default {
  appId: 'com.fenvale.app',
  appName: 'Fenvale',
  webDir: 'dist',
  server: {
    // Page shown if the web view is too old or the app can't load.
    errorPath: 'tooOld.html',
    ...(liveAddress && { url: liveAddress, cleartext: true }),
  },
  android: { minWebViewVersion: 98 },
  plugins: {
    // Hides automatically: if the app's script can't start, the splash screen must not cover the error message.
    SplashScreen: {
      launchShowDuration: 1500,
      launchAutoHide: true,
      showSpinner: false,
      backgroundColor: '#00B42A',
    },
    // Pages extend under the status bar. The style refers to the background: LIGHT means dark text.
    StatusBar: { overlaysWebView: true, style: 'LIGHT', backgroundColor: '#FFFFFF' },
    // Passes the safe area insets as the CSS variables that our styles read.
    SystemBars: { insetsHandling: 'css', initialViewportFitValueHint: 'cover', style: 'LIGHT' },
  },
} satisfies CapacitorConfig
