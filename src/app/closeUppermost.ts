import { dialogs } from './messages'

/** Closes the dialog or popup that lies over everything, as a tap beside it does. False when there is none. */
export function closeUppermost() {
  const dialog = dialogs.at(-1)
  if (!dialog) return closePopup()
  dialog.back()
  return true
}

/** The kit's popups don't know our back key, but they mark the ground beside them, and a tap on it closes them. */
function closePopup() {
  const grounds = document.querySelectorAll<HTMLElement>('.van-overlay[role="button"]')
  const [ground] = [...grounds]
    .filter((ground) => ground.getClientRects().length > 0)
    .filter((ground) => !ground.matches('.covered *, .van-fade-leave-active'))
    .sort((a, b) => Number(b.style.zIndex) - Number(a.style.zIndex))
  ground?.click()
  return !!ground
}
