import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import icons from 'unplugin-icons/vite'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { standInPlatform } from './server/vitePlugin'

const port = Number(process.env.PORT ?? 5173)

/** One chunk a feature package: `src/pages/user/...` becomes `user`. */
const packageOf = (id: string) => /\/src\/pages\/(\w+)\//.exec(id)?.[1] ?? null
const startPackages = ['homePage', 'homeUser']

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
  ],
  optimizeDeps: { include: ['vant/es', 'vant/es/*/style/index'] },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      output: {
        advancedChunks: {
          includeDependenciesRecursively: false,
          groups: [
            {
              test: /\/src\/pages\//,
              name: (id) => {
                const name = packageOf(id)
                return name && !startPackages.includes(name) ? name : null
              },
            },
          ],
        },
      },
    },
  },
  test: {
    environment: 'happy-dom',
    include: ['src/**/*.test.ts', 'server/**/*.test.ts'],
    restoreMocks: true,
  },
})
