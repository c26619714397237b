import { loadEnv } from 'vite'

/** On a phone the app finds no server by itself: one built without an address would show nothing but failures. */
const { VITE_BASE_ADDRESS } = loadEnv('production', process.cwd())
if (!VITE_BASE_ADDRESS && !process.env.LIVE_ADDRESS) {
  console.error(
    'Name the server: VITE_BASE_ADDRESS=https://… npm run phones (README.md, "A real server")',
  )
  process.exit(1)
}
