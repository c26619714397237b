/** Numbers travel as the Base64 of their single bytes; nothing for a text with other characters. */
export function base64Of(text: string) {
  try {
    return btoa(text)
  } catch (error) {
    console.warn('Error encoding to base64:', error)
    return undefined
  }
}
