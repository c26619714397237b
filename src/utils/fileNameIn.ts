/** Decodes a URL-encoded text. Text that can't be decoded, such as one with a bare "%", stays as it is. */
export function decodeUrlText(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Returns the file name in a URL, without a folder whose "/" was encoded. */
export const fileNameIn = (address: string) =>
  decodeUrlText(address.slice(address.lastIndexOf('/') + 1))
    .split('/')
    .at(-1)!
