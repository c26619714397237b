/** Encodes a certificate number in Base64 for the request; undefined if a character doesn't fit into one byte. */
export function encodeBase64(text: string) {
  try {
    return btoa(text)
  } catch (error) {
    console.warn('Error encoding to base64:', error)
    return undefined
  }
}
