import { nextTick, watch } from 'vue'
import { usePage } from '@/app/pageHooks'
import { readFormContent } from './readFormContent'

/**
 * Detects whether the user has changed a form, by comparing what its controls show. `isReady` turns true once the
 * record to edit has loaded: the comparison then starts again from the loaded values.
 */
export function useFormChanges(root: () => HTMLElement | undefined, isReady: () => boolean) {
  /** Content when the user first touched the form, because its fields are prefilled by then. */
  let initialContent: string | undefined
  const beginAnew = () => void (initialContent = undefined)
  watch(isReady, beginAnew)

  const readContent = () => {
    const formElement = root()
    return formElement && readFormContent(formElement)
  }

  function isChanged() {
    const currentContent = readContent()
    return (
      currentContent !== undefined &&
      initialContent !== undefined &&
      currentContent !== initialContent
    )
  }

  async function fillIn(fill: () => void) {
    const isUntouched = initialContent !== undefined && !isChanged()
    fill()
    await nextTick()
    if (isUntouched) initialContent = readContent()
  }
  const page = usePage()
  if (page) page.runAutofill = fillIn

  return { isChanged, touched: () => void (initialContent ??= readContent()), beginAnew }
}
