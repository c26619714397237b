/** Text that was never encoded may hold a bare "%": it stands for itself. */
export function decoded(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** The name of the file at an address; an encoded folder before it is no part of it. */
export const fileNameIn = (address: string) =>
  decoded(address.slice(address.lastIndexOf('/') + 1))
    .split('/')
    .at(-1)!
