/** An article as its page shows it; each package makes it from its own record. */
export interface SpokenArticle {
  title?: string | null
  source?: string | null
  /** Of the publication, as it is shown. */
  time?: string | null
  reads?: string | number | null
  html: string
  files: { name: string; address: string }[]
}
