/** Whether the server that delivers the app responds. If not, a reload would show the browser's error page. */
export const isServerReachable = () =>
  fetch('./', { cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  )
