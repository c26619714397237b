import { ref, shallowReactive, shallowRef } from 'vue'

export interface Toast {
  text: string
  icon?: 'none' | 'success' | 'fail'
  duration?: number
  /** Keeps touches from the page while the toast shows. */
  mask?: boolean
  position?: 'middle' | 'bottom'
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
}

export interface OpenDialog extends ConfirmOptions {
  id: number
  close: (confirmed: boolean) => void
}

/** Said when a call got no answer, or a refusal without a reason. */
export const noAnswer = '网络开小差啦，请重试'

// Three layers: none of them ever touches another.
export const currentToast = shallowRef<Toast>()
export const loadingText = ref<string>()
export const dialogs = shallowReactive<OpenDialog[]>([])

let toastTimer: ReturnType<typeof setTimeout> | undefined

/** Shows a text over whatever page is there; a new one replaces the old. Nothing for an empty text. */
export function toast(text: string | undefined, options: Omit<Toast, 'text'> = {}) {
  if (!text) return
  clearTimeout(toastTimer)
  currentToast.value = { text, ...options }
  toastTimer = setTimeout(() => (currentToast.value = undefined), options.duration ?? 1500)
}

export const showLoading = (text = '加载中') => {
  loadingText.value = text
}

export const hideLoading = () => {
  loadingText.value = undefined
}

let opened = 0

/** Asks the user; true when confirmed. Several dialogs lie on each other. */
export function confirm(options: ConfirmOptions) {
  return new Promise<boolean>((resolve) => {
    const dialog: OpenDialog = {
      ...options,
      id: ++opened,
      close(confirmed) {
        const place = dialogs.indexOf(dialog)
        // The back key may have closed it while `run` was at work.
        if (place >= 0) dialogs.splice(place, 1)
        resolve(confirmed)
      },
    }
    dialogs.push(dialog)
  })
}

/** The message toast of validation and server messages. */
export function msg(
  title: string | number | undefined,
  duration = 2000,
  mask = true,
  icon: Toast['icon'] = 'none',
) {
  if (title) toast(String(title), { duration, mask, icon })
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
