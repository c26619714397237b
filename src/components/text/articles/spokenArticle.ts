/** Content of a `SpokenArticlePage`. Each package converts its own article records to this type. */
export interface SpokenArticle {
  title?: string | null
  source?: string | null
  /** Time of publication. */
  time?: string | null
  readCount?: string | number | null
  html: string
  /** Attachments. */
  files: { name: string; url: string }[]
}
