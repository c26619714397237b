import { type MaybeRefOrGetter, toValue } from 'vue'
import { confirm } from '@/app/messages'
import { onBackPress, registerUnsavedCheck, useNavigation } from '@/app/pageHooks'

/** Shows a confirmation dialog before the user leaves a page with unsaved work. */
export function useAskBeforeLeaving(
  hasUnsavedWork: () => boolean,
  warningText?: MaybeRefOrGetter<string | undefined>,
  cancelText = '继续填写',
) {
  const { navigateBack } = useNavigation()

  async function confirmLeaving() {
    const content = toValue(warningText) ?? '填写的内容还没有保存，离开后会丢失。'
    const options = { title: '确定离开吗？', content, confirmText: '离开', cancelText }
    if (await confirm({ ...options, danger: true })) await navigateBack()
  }

  registerUnsavedCheck(hasUnsavedWork)
  onBackPress(() => {
    if (!hasUnsavedWork()) return false
    void confirmLeaving()
    return true
  })
}
