import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import icons from 'unplugin-icons/vite'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import manifest from './package.json' with { type: 'json' }
import { iconFont } from './scripts/iconFont.ts'
import { standInPlatform } from './server/vitePlugin.ts'

// Where the platform and nearly all its users are: for tests, whose workers start with it.
process.env.TZ = 'Asia/Shanghai'

const port = Number(process.env.PORT ?? 5173)

export default defineConfig({
  base: './',
  // Two servers side by side must not share one cache.
  cacheDir: `node_modules/.vite/${port}`,
  server: { port, strictPort: true },
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  plugins: [
    vue(),
    icons({ compiler: 'vue3', scale: 1.2 }),
    // Vant alone: our own blocks are imported by name.
    components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
    standInPlatform(),
    iconFont,
  ],
  // Found late, these would make the development server reload the page in the middle of a walk.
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
    // The oldest web views that the app runs on, as the phone projects say. What they lack is in `olderWebViews.ts`.
    target: ['chrome98', 'ios15.4'],
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      // Nobody imports from the built app.
      preserveEntrySignatures: false,
      // The table of pages names the home tab as a file of its own; start-up brings it along.
      checks: { ineffectiveDynamicImport: false },
      output: {
        // Chunks that need each other would else run before what they import.
        strictExecutionOrder: true,
        codeSplitting: {
          // What is small comes with each chunk that needs it: a file more costs more than these bytes. It still
          // runs but once.
          inlineChunks: { maxSize: 5000 },
          groups: [
            // What the first screen needs comes in one piece: requests cost a village's network dearly.
            // With the page itself in it, it would be named after the folder that the page lies in.
            { name: 'start', test: /(?<!index\.html)$/, tags: ['$initial'], priority: 1 },
            // Each page is a chunk, beside one of what most of them use.
            { name: 'shared', minShareCount: 60 },
          ],
        },
      },
    },
  },
  test: {
    restoreMocks: true,
    // A slow machine is no fault of the app.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    projects: [
      {
        extends: true,
        // A context of its own for each file costs a quarter of what a process of its own does.
        test: {
          name: 'app',
          include: ['src/**/*.test.ts'],
          environment: 'happy-dom',
          pool: 'vmThreads',
          // The kit in one file, not in hundreds.
          alias: [{ find: /^vant(\/es)?$/, replacement: 'vant/lib/vant.cjs.js' }],
          // Its controls import their styles.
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
