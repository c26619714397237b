import { fetchDeclarationForm } from '@/api/money/subsidyCalls'
import { fetchAndOpen } from '@/components/form/upload/openDocument'

/** Downloads and opens the printable form of a declaration. */
export const openDeclarationForm = (id: string) =>
  fetchAndOpen(() => fetchDeclarationForm(id), { loadingText: '正在下载', errorText: '下载失败' })
