import { shallowReactive, shallowRef } from 'vue'

export interface Toast {
  text: string
  icon?: 'none' | 'success' | 'fail'
  duration?: number
  /** Blocks touches on the page while the toast is shown. */
  mask?: boolean
  position?: 'top' | 'middle' | 'bottom'
  /** Not announced: the page gives screen readers more detail. */
  isAnnouncedByPage?: boolean
}

export interface ConfirmOptions {
  title?: string
  content?: string
  confirmText?: string
  cancelText?: string
  /** Hides the cancel button, as there is no choice. */
  singleButton?: boolean
  danger?: boolean
  /** Runs when the user confirms. The dialog waits for it, and stays open if it returns false. */
  onConfirm?: () => unknown
  /** Aborting it cancels the dialog, once no decision is needed. */
  closeSignal?: AbortSignal
}

export interface OpenDialog extends ConfirmOptions {
  id: number
  close: (confirmed: boolean) => void
  /** Handles a tap on one of its buttons. Resolves to false if the dialog stays open. */
  answer: (confirmed: boolean) => Promise<boolean>
  dismiss: () => void
}

/** Shown if a request gets no response, or is refused without a reason. */
export const networkErrorText = '网络开小差啦，请重试'

// Toasts, dialogs and the loading indicator are separate layers: none of them closes another.
export const currentToast = shallowRef<Toast>()
export const dialogs = shallowReactive<OpenDialog[]>([])

/** Returns the display time in milliseconds: 1.5 s for up to ten characters, since many users read slowly. */
const toastDurationMs = (text: string) => Math.max(1500, 150 * text.length)

let toastTimer: ReturnType<typeof setTimeout> | undefined

/** Shows a toast over the current page, replacing the previous one. Does nothing for an empty text. */
export function toast(text: string | undefined, options: Omit<Toast, 'text'> = {}) {
  if (!text) return
  clearTimeout(toastTimer)
  currentToast.value = { text, ...options }
  toastTimer = setTimeout(
    () => (currentToast.value = undefined),
    options.duration ?? toastDurationMs(text),
  )
}

/**
 * Whether to block "back" because a request was sent less than 3 seconds ago; most responses arrive in that time. If
 * so, shows a toast.
 */
export function mustWaitForResponse(sentAt: number | undefined) {
  const mustWait = sentAt !== undefined && performance.now() - sentAt < 3000
  if (mustWait && !currentToast.value) toast('正在提交，请稍候')
  return mustWait
}

let lastDialogId = 0

/** Shows a confirm dialog on top of earlier ones; resolves to true if confirmed. */
export function confirm(options: ConfirmOptions) {
  return new Promise<boolean>((resolve) => {
    let sentAt: number | undefined
    const dialog: OpenDialog = {
      ...options,
      id: ++lastDialogId,
      close(confirmed) {
        hide()
        resolve(confirmed)
      },
      async answer(confirmed) {
        if (!confirmed || !options.onConfirm) {
          dialog.close(confirmed)
          return true
        }
        sentAt = performance.now()
        const done = await runAndReport(options.onConfirm)
        sentAt = undefined
        // After a failure it stays open for another try, unless the user has gone back meanwhile.
        if (!done && dialogs.includes(dialog)) return false
        dialog.close(done)
        return true
      },
      // If a request is running, this only hides the dialog: the outcome resolves the promise.
      dismiss() {
        if (mustWaitForResponse(sentAt)) return
        if (sentAt === undefined) dialog.close(false)
        else hide()
      },
    }
    const hide = () => {
      const index = dialogs.indexOf(dialog)
      if (index >= 0) dialogs.splice(index, 1)
    }
    dialogs.push(dialog)
    options.closeSignal?.addEventListener('abort', () => dialog.close(false), { once: true })
  })
}

async function runAndReport(run: () => unknown) {
  try {
    return (await run()) !== false
  } catch {
    toast(networkErrorText)
    return false
  }
}

/** Toasts that follow a page change: they wait until the transition has ended. */
export const delayedToast = {
  toast(text: string) {
    setTimeout(() => toast(text, { duration: 2000 }), 500)
  },
  successToast(text: string) {
    setTimeout(() => toast(text, { duration: 2000, icon: 'success' }), 500)
  },
}
