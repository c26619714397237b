import { loadEnv } from 'vite'

/** Stops the build of the native apps if no server URL is set: such an app would only show errors. */
const { VITE_BASE_ADDRESS } = loadEnv('production', process.cwd())
if (!VITE_BASE_ADDRESS && !process.env.LIVE_ADDRESS) {
  console.error(
    'Name the server: VITE_BASE_ADDRESS=https://… npm run phones (README.md, "A real server")',
  )
  process.exit(1)
}
