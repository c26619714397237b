import { dialogs } from './messages'

/** Dismisses the topmost dialog or popup, unless it has just sent a request. Returns false if none is open. */
export function closeTopPopup() {
  const dialog = dialogs.at(-1)
  if (!dialog) return closeVantPopup()
  dialog.dismiss()
  return true
}

/** Closes the topmost Vant popup by a click on its overlay, since Vant doesn't handle our back key. */
function closeVantPopup() {
  const overlays = document.querySelectorAll<HTMLElement>('.van-overlay[role="button"]')
  const [topOverlay] = [...overlays]
    .filter((element) => element.getClientRects().length > 0)
    .filter((candidate) => !candidate.matches('.covered *, .van-fade-leave-active'))
    .sort((a, b) => Number(b.style.zIndex) - Number(a.style.zIndex))
  topOverlay?.click()
  return !!topOverlay
}
