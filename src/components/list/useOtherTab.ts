import { computed, type Ref } from 'vue'

/** A page's other tab, offered when a search finds nothing in the current one. */
export interface OtherTab {
  tab: string
  open: () => unknown
}

/** For a page whose two tabs share a search. */
export const useOtherTab = <Name>(
  tabs: readonly { name: Name; text: string }[],
  currentTab: Ref<Name>,
  show = (name: Name): unknown => (currentTab.value = name),
) =>
  computed<OtherTab>(() => {
    const { name, text } = tabs.find((tab) => tab.name !== currentTab.value)!
    return { tab: text, open: () => show(name) }
  })
