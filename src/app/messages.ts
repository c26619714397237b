import { shallowReactive, shallowRef } from 'vue'

export interface Toast {
  text: string
  icon?: 'none' | 'success' | 'fail'
  duration?: number
  /** Keeps touches from the page while the toast shows. */
  mask?: boolean
  position?: 'top' | 'middle' | 'bottom'
  /** The page itself tells more of it by ear. */
  isTold?: boolean
}

export interface ConfirmOptions {
  title?: string
  content?: string
  confirmText?: string
  cancelText?: string
  /** A message with one button: there is nothing to choose. */
  single?: boolean
  danger?: boolean
  /** Runs on the confirm button. The dialog waits for it, and stays open when it answers false. */
  run?: () => unknown
  /** Withdraws the question when there is nothing left to decide; it counts as declined. */
  ends?: AbortSignal
}

export interface OpenDialog extends ConfirmOptions {
  id: number
  close: (confirmed: boolean) => void
  /** A tap on one of its buttons. False when the dialog stays. */
  answer: (confirmed: boolean) => Promise<boolean>
  back: () => void
}

/** Said when a call got no answer, or a refusal without a reason. */
export const noAnswer = '网络开小差啦，请重试'

// Toasts, dialogs and the loading indicator are separate layers: none of them closes another.
export const currentToast = shallowRef<Toast>()
export const dialogs = shallowReactive<OpenDialog[]>([])

/** A second and a half is enough for ten characters; many users read slowly. */
const timeToRead = (text: string) => Math.max(1500, 150 * text.length)

let toastTimer: ReturnType<typeof setTimeout> | undefined

/** Shows a text over whatever page is there; a new one replaces the old. Nothing for an empty text. */
export function toast(text: string | undefined, options: Omit<Toast, 'text'> = {}) {
  if (!text) return
  clearTimeout(toastTimer)
  currentToast.value = { text, ...options }
  toastTimer = setTimeout(
    () => (currentToast.value = undefined),
    options.duration ?? timeToRead(text),
  )
}

/**
 * Whether the user must wait before going back, because something was sent within the last seconds; he is told so.
 * Most answers come in that time, and nobody is held longer.
 */
export function holdsBack(sentAt: number | undefined) {
  const holds = sentAt !== undefined && performance.now() - sentAt < 3000
  if (holds && !currentToast.value) toast('正在提交，请稍候')
  return holds
}

let opened = 0

/** Asks the user; true when confirmed. A later dialog lies over the earlier ones. */
export function confirm(options: ConfirmOptions) {
  return new Promise<boolean>((resolve) => {
    let sentAt: number | undefined
    const dialog: OpenDialog = {
      ...options,
      id: ++opened,
      close(confirmed) {
        hide()
        resolve(confirmed)
      },
      async answer(confirmed) {
        if (!confirmed || !options.run) {
          dialog.close(confirmed)
          return true
        }
        sentAt = performance.now()
        const done = await succeeds(options.run)
        sentAt = undefined
        // After a refusal it stays for another try, unless the user has gone back meanwhile.
        if (!done && dialogs.includes(dialog)) return false
        dialog.close(done)
        return true
      },
      // Something has been sent: its outcome will answer the question.
      back() {
        if (holdsBack(sentAt)) return
        if (sentAt === undefined) dialog.close(false)
        else hide()
      },
    }
    const hide = () => {
      const place = dialogs.indexOf(dialog)
      if (place >= 0) dialogs.splice(place, 1)
    }
    dialogs.push(dialog)
    options.ends?.addEventListener('abort', () => dialog.close(false), { once: true })
  })
}

async function succeeds(run: () => unknown) {
  try {
    return (await run()) !== false
  } catch {
    toast(noAnswer)
    return false
  }
}

/** For messages that follow a page change: they wait until the page has moved. */
export const laterToast = {
  toast(text: string) {
    setTimeout(() => toast(text, { duration: 2000 }), 500)
  },
  successToast(text: string) {
    setTimeout(() => toast(text, { duration: 2000, icon: 'success' }), 500)
  },
}
