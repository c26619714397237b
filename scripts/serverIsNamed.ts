import { loadEnv } from 'vite'

/** A phone app has no default server: built without an address, it would only show errors. */
const { VITE_BASE_ADDRESS } = loadEnv('production', process.cwd())
if (!VITE_BASE_ADDRESS && !process.env.LIVE_ADDRESS) {
  console.error(
    'Name the server: VITE_BASE_ADDRESS=https://… npm run phones (README.md, "A real server")',
  )
  process.exit(1)
}
