import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import icons from 'unplugin-icons/vite'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import manifest from './package.json' with { type: 'json' }
import { iconFontPlugins } from './scripts/iconFont.ts'
import { mockServerPlugin } from './server/vitePlugin.ts'

// Time zone of the platform and of nearly all users. Set here because the test workers inherit it.
process.env.TZ = 'Asia/Shanghai'

const port = Number(process.env.PORT ?? 5173)

export default defineConfig({
  base: './',
  // Two development servers that run at the same time must not share a cache.
  cacheDir: `node_modules/.vite/${port}`,
  server: { port, strictPort: true },
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  plugins: [
    vue(),
    icons({ compiler: 'vue3', scale: 1.2 }),
    // Only Vant's components are found automatically; our own are imported by name.
    components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
    mockServerPlugin(),
    iconFontPlugins,
  ],
  // Bundles these packages in advance. If the development server found them later, it would reload the page.
  optimizeDeps: {
    include: [
      'vant/es',
      'vant/es/*/style/index',
      'dayjs',
      'dompurify',
      'jsencrypt',
      'leaflet',
      '@geoman-io/leaflet-geoman-free',
      ...Object.keys(manifest.dependencies).filter((name) => /capacitor|tiptap\/(?!pm)/.test(name)),
    ],
  },
  build: {
    // Oldest supported web views, as in the Android and iOS projects. `olderWebViews.ts` adds what they lack.
    target: ['chrome98', 'ios15.4'],
    chunkSizeWarningLimit: 1000,
    // Without it, older Safari versions preload scripts with `rel="preload"`.
    modulePreload: { polyfill: false },
    rolldownOptions: {
      // No other code imports from the built app.
      preserveEntrySignatures: false,
      // No warning that the route table imports the home tab dynamically, although the start chunk already contains it.
      checks: { ineffectiveDynamicImport: false },
      output: {
        // Without this, chunks that import each other could run in the wrong order.
        strictExecutionOrder: true,
        codeSplitting: {
          // Small chunks are copied into each chunk that needs them: an extra request costs more than the bytes. Their
          // code still runs only once.
          inlineChunks: { maxSize: 5000 },
          groups: [
            // Everything for the first screen is in one chunk, because requests are slow on a village's network.
            // `index.html` is left out: with it, the chunk would be named after its folder.
            { name: 'start', test: /(?<!index\.html)$/, tags: ['$initial'], priority: 1 },
            // The other pages have a chunk each; this one contains the modules that many of them use.
            { name: 'shared', minShareCount: 60 },
          ],
        },
      },
    },
  },
  test: {
    restoreMocks: true,
    // Long enough that tests don't fail on a slow machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    projects: [
      {
        extends: true,
        // Runs each test file in a VM context, which costs a quarter of the time that a process would.
        test: {
          name: 'app',
          include: ['src/**/*.test.ts'],
          environment: 'happy-dom',
          pool: 'vmThreads',
          // Loads Vant as one file instead of hundreds.
          alias: [{ find: /^vant(\/es)?$/, replacement: 'vant/lib/vant.cjs.js' }],
          // Vant's components import their styles, which only Vite can load.
          server: { deps: { inline: [/vant\/es\/.*\/style/] } },
        },
      },
      {
        extends: true,
        test: { name: 'server', include: ['server/**/*.test.ts'], pool: 'threads' },
      },
    ],
  },
})
