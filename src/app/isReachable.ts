/** Whether the app's server responds; if not, a reload would end on the browser's error page. */
export const isReachable = () =>
  fetch('./', { cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  )
