/**
 * Resolves to the promise's result, or to undefined if the promise takes longer than `timeoutMs`, so that the caller
 * can continue without it.
 */
export async function withTimeout<Result>(promise: Promise<Result>, timeoutMs = 4000) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), timeoutMs)
  })
  return Promise.race([promise, timeout]).finally(() => clearTimeout(timer))
}
