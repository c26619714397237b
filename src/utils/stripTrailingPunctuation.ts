/** Strips trailing punctuation from a server's text, so that the app's own text can follow after a comma. */
export const stripTrailingPunctuation = (text?: string | null) =>
  String(text ?? '').replace(/[\s。.，,；;！!]+$/, '')
