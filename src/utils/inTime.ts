/** What comes within `patience` ms; nothing when it takes longer: whoever asks then goes on without it. */
export async function inTime<Result>(asked: Promise<Result>, patience = 4000) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<undefined>((resolve) => {
    timer = setTimeout(() => resolve(undefined), patience)
  })
  return Promise.race([asked, late]).finally(() => clearTimeout(timer))
}
