import { fetchDeclarationForm } from '@/api/money/subsidyCalls'
import { openFetched } from '@/components/form/upload/openDocument'

/** Downloads and opens the printable form of a declaration. */
export const openDeclarationForm = (id: string) =>
  openFetched(() => fetchDeclarationForm(id), { waiting: '正在下载', failed: '下载失败' })
