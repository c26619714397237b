import { dialogs } from './messages'

/** Closes the topmost dialog or popup, like a tap outside it. Returns false if none is open. */
export function closeUppermost() {
  const dialog = dialogs.at(-1)
  if (!dialog) return closePopup()
  dialog.dismiss()
  return true
}

/** Closes the topmost Vant popup by a click on its overlay, since Vant doesn't handle our back key. */
function closePopup() {
  const overlays = document.querySelectorAll<HTMLElement>('.van-overlay[role="button"]')
  const [topOverlay] = [...overlays]
    .filter((element) => element.getClientRects().length > 0)
    .filter((candidate) => !candidate.matches('.covered *, .van-fade-leave-active'))
    .sort((a, b) => Number(b.style.zIndex) - Number(a.style.zIndex))
  topOverlay?.click()
  return !!topOverlay
}
