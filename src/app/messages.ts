import { shallowReactive, shallowRef } from 'vue'

export interface Toast {
  text: string
  icon?: 'none' | 'success' | 'fail'
  /** In milliseconds. By default, it depends on the text's length. */
  duration?: number
  /** Blocks touches on the page while the toast is shown. */
  mask?: boolean
  position?: 'top' | 'middle' | 'bottom'
  /** The page itself announces the message to screen readers, in more detail; the toast does so only over a dialog. */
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
  /** Runs when the user confirms. The dialog waits for it, and stays open if it returns false or throws. */
  onConfirm?: () => unknown
  /** Aborting this signal cancels the dialog, when a decision is no longer needed. */
  closeSignal?: AbortSignal
}

export interface OpenDialog extends ConfirmOptions {
  id: number
  close: (isConfirmed: boolean) => void
  /** Handles a tap on one of its buttons. Resolves to false if the dialog stays open. */
  answer: (isConfirmed: boolean) => Promise<boolean>
  dismiss: () => void
}

/** Shown if a request gets no response, or is refused without a reason. */
export const networkErrorText = '网络开小差啦，请重试'

// Toasts, dialogs and the loading indicator are independent: showing one doesn't close another.
export const currentToast = shallowRef<Toast>()
export const dialogs = shallowReactive<OpenDialog[]>([])

/** Returns the display time: 150 ms per character, but at least 1.5 s, since many users read slowly. */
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
 * Whether to block "back" because a request was sent less than 3 seconds ago: most responses arrive in that time. If
 * so, also shows a toast, unless one is already visible.
 */
export function mustWaitForResponse(sentAt: number | undefined) {
  const mustWait = sentAt !== undefined && performance.now() - sentAt < 3000
  if (mustWait && !currentToast.value) toast('正在提交，请稍候')
  return mustWait
}

let lastDialogId = 0

/** Shows a confirm dialog on top of earlier ones; resolves to true if it is confirmed and `onConfirm` succeeds. */
export function confirm(options: ConfirmOptions) {
  return new Promise<boolean>((resolve) => {
    let sentAt: number | undefined
    const dialog: OpenDialog = {
      ...options,
      id: ++lastDialogId,
      close(isConfirmed) {
        hide()
        resolve(isConfirmed)
      },
      async answer(isConfirmed) {
        if (!isConfirmed || !options.onConfirm) {
          dialog.close(isConfirmed)
          return true
        }
        sentAt = performance.now()
        const hasSucceeded = await runWithErrorToast(options.onConfirm)
        sentAt = undefined
        // After a failure, the dialog stays open for another try, unless the user has gone back meanwhile.
        if (!hasSucceeded && dialogs.includes(dialog)) return false
        dialog.close(hasSucceeded)
        return true
      },
      // While a request is running, this keeps the dialog open for 3 seconds. After that, it only hides the dialog: the
      // request's outcome resolves the promise.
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

async function runWithErrorToast(run: () => unknown) {
  try {
    return (await run()) !== false
  } catch {
    toast(networkErrorText)
    return false
  }
}

/** Toasts after a page change. They are delayed until the page transition has ended. */
export const delayedToast = {
  toast(text: string) {
    setTimeout(() => toast(text, { duration: 2000 }), 500)
  },
  successToast(text: string) {
    setTimeout(() => toast(text, { duration: 2000, icon: 'success' }), 500)
  },
}
