export default {
  // Stores know the app by this name for good: choose your own before the first release.
  appId: 'com.example.customer',
  appName: '栗橙跑腿',
  webDir: 'dist',
  plugins: {
    // Requests leave from the phone itself: operators' servers need not know the app's origin.
    CapacitorHttp: { enabled: true },
    // Pages draw behind the phone's bars and keep clear of them by `--safe-top` and `--safe-bottom`.
    SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover' },
  },
}
