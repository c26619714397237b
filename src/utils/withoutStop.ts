/** What others have written, for words of ours to go on after a comma. */
export const withoutStop = (text?: string | null) =>
  String(text ?? '').replace(/[\s。.，,；;！!]+$/, '')
