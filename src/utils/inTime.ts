/**
 * Returns the promise's result, or undefined if it takes longer than `patience` ms, so that the caller can go on
 * without it.
 */
export async function inTime<Result>(asked: Promise<Result>, patience = 4000) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), patience)
  })
  return Promise.race([asked, late]).finally(() => clearTimeout(timer))
}
