/**
 * Whether the app's own files can be had again. A browser never asks twice for a script that once
 * failed to arrive: only a reload does, and without a network that would end in the browser's error page.
 */
export const isReachable = () =>
  fetch('./', { cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  )
