/** Whether a reload would bring the app back: without a network it ends in the browser's error page. */
export const isReachable = () =>
  fetch('./', { cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  )
