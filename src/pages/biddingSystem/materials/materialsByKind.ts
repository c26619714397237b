import type { Attachment } from '@/api/trading/registrationCalls'

/** Groups the file names of documents by type, in the order in which the types first appear. */
export function groupByKind(files: Attachment[]) {
  const kinds = new Map<string, { fId: string; name: string }>()
  for (const { fId, fLxmc = '' } of files) kinds.set(`${fId} ${fLxmc}`, { fId, name: fLxmc })
  return [...kinds.values()].map(({ fId, name }) => ({
    name,
    fileNames: files.filter((file) => file.fId === fId).map(({ fileName }) => fileName),
  }))
}
