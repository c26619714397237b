#!/usr/bin/env bash
# Everything that must pass, from a fresh checkout on. Installs what it needs.
set -euo pipefail
cd "$(dirname "$0")/.."

if [ -n "${CI:-}" ]; then npm ci; else npm install; fi

find_browser() { command -v chromium chromium-browser google-chrome google-chrome-stable | head -n 1; }
if [ -z "${CHROMIUM_PATH:-$(find_browser || true)}" ]; then
  if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
    apt-get update -qq && apt-get install -y -qq chromium fonts-noto-cjk
  else
    npx playwright install chromium
  fi
fi

step() { printf '\n== %s\n' "$1"; shift; "$@"; }
step 'Types' npm run types
step 'Lint' npm run lint
step 'Format' npm run format:check
step 'Unit tests' npm run unit
step 'Build' npm run build
step 'Journeys' npm run journeys
