import type { CapacitorConfig } from '@capacitor/cli'

// With it, a phone shows the app of a development server, which is tried out beside its stand-in platform.
const liveAddress = process.env.LIVE_ADDRESS

export default {
  appId: 'com.fenvale.app',
  appName: 'Fenvale',
  webDir: 'dist',
  ...(liveAddress && { server: { url: liveAddress, cleartext: true } }),
  plugins: {
    // The app hides it 1.5 s after its start.
    SplashScreen: { launchAutoHide: false, showSpinner: false, backgroundColor: '#00B42A' },
    // Pages draw beneath the bar. Its style is named after the ground: light, with dark text.
    StatusBar: { overlaysWebView: true, style: 'LIGHT', backgroundColor: '#FFFFFF' },
    // Tells the insets by the variables that the styles read.
    SystemBars: { insetsHandling: 'css', initialViewportFitValueHint: 'cover', style: 'LIGHT' },
  },
} satisfies CapacitorConfig
