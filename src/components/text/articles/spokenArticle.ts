/** Content of an article page. Each package converts its own record to this. */
export interface SpokenArticle {
  title?: string | null
  source?: string | null
  /** Time of publication. */
  time?: string | null
  readCount?: string | number | null
  html: string
  files: { name: string; address: string }[]
}
