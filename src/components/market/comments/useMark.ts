import { computed, ref } from 'vue'
import { noAnswer, toast } from '@/app/messages'

/** Whether the mark is set, according to the server; undefined if the request failed. */
type Told = Promise<boolean | undefined>

/** Something that a user sets on a record and takes back again, such as "收藏". One change at a time. */
export function useMark(read: () => Told, change: (set: boolean) => Told) {
  const told = ref<boolean>()
  const marked = computed(() => !!told.value)
  let question = 0
  let changes = false

  async function load() {
    const asked = ++question
    const answer = await read().catch(() => undefined)
    if (asked === question) told.value = answer ?? told.value
  }

  async function toggle() {
    if (changes) return
    changes = true
    const wanted = !marked.value
    // On a slow network the user may tap before the state is known. It is loaded first, so that the mark isn't set
    // twice.
    if (told.value === undefined) await load()
    if (told.value === undefined) toast(noAnswer)
    else if (marked.value !== wanted) {
      const answer = await change(wanted).catch(() => void toast(noAnswer))
      if (answer !== undefined) {
        told.value = answer
        // Loads the state again: responses from before the change are outdated, and it may also have changed elsewhere.
        await load()
      }
    }
    changes = false
  }

  return { marked, load, toggle }
}
