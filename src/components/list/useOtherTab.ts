import { computed, type Ref } from 'vue'

/** A page's other tab. `PagedList` offers it when a search finds nothing in the current tab. */
export interface OtherTab {
  label: string
  open: () => unknown
}

/** Returns the tab that isn't selected, on a page whose two tabs share a search field. */
export const useOtherTab = <Name>(
  tabs: readonly { name: Name; text: string }[],
  currentTab: Ref<Name>,
  openTab = (name: Name): unknown => (currentTab.value = name),
) =>
  computed<OtherTab>(() => {
    const { name, text } = tabs.find((tab) => tab.name !== currentTab.value)!
    return { label: text, open: () => openTab(name) }
  })
