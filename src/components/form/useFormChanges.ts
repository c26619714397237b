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
  const resetInitialContent = () => void (initialContent = undefined)
  // If the user has touched the form before, it is compared with the loaded values from now on.
  watch(isReady, async () => {
    const wasTouched = initialContent !== undefined
    const wasChanged = isChanged()
    resetInitialContent()
    await nextTick()
    // Earlier changes still count: a form's content is never empty, so it will differ.
    if (wasTouched) initialContent = wasChanged ? '' : readContent()
  })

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

  /** Fills in fields automatically. This doesn't count as a change by the user. */
  async function autofill(fill: () => void) {
    const isUntouched = initialContent !== undefined && !isChanged()
    fill()
    await nextTick()
    if (isUntouched) initialContent = readContent()
  }
  const page = usePage()
  if (page) page.runAutofill = autofill

  return {
    isChanged,
    rememberInitialContent: () => void (initialContent ??= readContent()),
    resetInitialContent,
  }
}
