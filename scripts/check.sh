#!/usr/bin/env bash
# Runs all checks. Also works in a fresh checkout: it installs what it needs.
set -euo pipefail
cd "$(dirname "$0")/.."

if [ -n "${CI:-}" ]; then npm ci; else npm install; fi

find_browser() { command -v chromium-headless-shell chromium chromium-browser google-chrome google-chrome-stable | head -n 1; }
if [ -z "${CHROMIUM_PATH:-$(find_browser || true)}" ]; then
  if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
    apt-get update -qq && apt-get install -y -qq chromium-headless-shell fonts-noto-cjk
  else
    npx playwright install --only-shell chromium
  fi
fi

logs=.cache/checks
rm -rf "$logs" && mkdir -p "$logs"

# Job control puts each check into its own process group, so that stopping this script ends all of them.
set -m
trap 'for job in $(jobs -p); do kill -- "-$job" 2>/dev/null || true; done' EXIT

# Runs a check and logs its output, which is shown at the end if the check fails.
check() {
  local name=$1 start=$SECONDS mark='✓'
  npm run --silent "$name" >"$logs/$name.log" 2>&1 || mark='✗'
  [ "$mark" = '✓' ] || touch "$logs/$name.failed"
  printf '%s %-12s %4d s\n' "$mark" "$name" $((SECONDS - start)) | tee -a "$logs/times"
  [ "$mark" = '✓' ]
}

build_then_journeys() {
  check build || return
  FENVALE_APP_BUILT=yes check journeys
}

printf '\nThe journeys take some minutes. What each check says: %s\n' "$logs"
started=$SECONDS
# These two load the whole project into memory. With more space for new objects, garbage collection runs less often.
NODE_OPTIONS='--max-semi-space-size=128' check types &
NODE_OPTIONS='--max-semi-space-size=128' check lint &
check format:check &
check unit &
build_then_journeys &
wait

for failed in "$logs"/*.failed; do
  [ -e "$failed" ] || continue
  name=$(basename "$failed" .failed)
  printf '\n== %s\n' "$name"
  cat "$logs/$name.log"
done
printf '\n== All checks: %d s\n' $((SECONDS - started))
cat "$logs/times"
! compgen -G "$logs/*.failed" >/dev/null
