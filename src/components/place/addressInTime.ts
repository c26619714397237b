import { wait } from '@/utils/wait'

/** How long a save waits for the address before it goes without, in ms. */
const patience = 4000

/** For a save: the search for the address of its place has ended, or taken too long. */
export const addressInTime = (search: Promise<unknown>) => Promise.race([search, wait(patience)])
