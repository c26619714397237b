/**
 * Returns the promise's result, or undefined if it takes longer than `timeoutMs` ms, so that the caller can go on
 * without it.
 */
export async function withTimeout<Result>(request: Promise<Result>, timeoutMs = 4000) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), timeoutMs)
  })
  return Promise.race([request, timeout]).finally(() => clearTimeout(timer))
}
