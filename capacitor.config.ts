import type { CapacitorConfig } from '@capacitor/cli'

export default {
  appId: 'com.fenvale.app',
  appName: 'Fenvale',
  webDir: 'dist',
  plugins: {
    // The app hides it 1.5 s after its start.
    SplashScreen: { launchAutoHide: false, showSpinner: false, backgroundColor: '#FFFFFF' },
    // Pages draw beneath the bar. Its style is named after the ground: light, with dark text.
    StatusBar: { overlaysWebView: true, style: 'LIGHT', backgroundColor: '#FFFFFF' },
    // Tells the insets by the variables that the styles read.
    SystemBars: { insetsHandling: 'css', initialViewportFitValueHint: 'cover', style: 'LIGHT' },
  },
} satisfies CapacitorConfig
