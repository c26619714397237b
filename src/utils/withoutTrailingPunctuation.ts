/** Strips trailing punctuation so that our text can follow a comma. */
export const withoutTrailingPunctuation = (text?: string | null) =>
  String(text ?? '').replace(/[\s。.，,；;！!]+$/, '')
