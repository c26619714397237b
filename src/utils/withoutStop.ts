/** Strips trailing punctuation so that our text can follow a comma. */
export const withoutStop = (text?: string | null) =>
  String(text ?? '').replace(/[\s。.，,；;！!]+$/, '')
