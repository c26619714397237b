import { dialogs } from './messages'

/** Closes the topmost dialog or popup, like a tap beside it. Returns false if there is none. */
export function closeUppermost() {
  const dialog = dialogs.at(-1)
  if (!dialog) return closePopup()
  dialog.back()
  return true
}

/** Closes the topmost Vant popup by a click on its overlay, since Vant doesn't handle our back key. */
function closePopup() {
  const grounds = document.querySelectorAll<HTMLElement>('.van-overlay[role="button"]')
  const [ground] = [...grounds]
    .filter((ground) => ground.getClientRects().length > 0)
    .filter((ground) => !ground.matches('.covered *, .van-fade-leave-active'))
    .sort((a, b) => Number(b.style.zIndex) - Number(a.style.zIndex))
  ground?.click()
  return !!ground
}
