import { navigateTo } from '@/app/pageStack'
import { oneTap } from '@/components/page/oneTap'

export const openNews = oneTap((id: string) =>
  navigateTo('/pages/finance/home/newDetail', { id, newName: '惠农资讯' }),
)
