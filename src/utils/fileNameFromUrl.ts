/** Decodes URL-encoded text. Text that can't be decoded, such as "50%", stays unchanged. */
export function decodeUrlText(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Returns the decoded text after the last "/" of a URL, even if this "/" is encoded. */
export const getFileNameFromUrl = (url: string) =>
  decodeUrlText(url.slice(url.lastIndexOf('/') + 1))
    .split('/')
    .at(-1)!
