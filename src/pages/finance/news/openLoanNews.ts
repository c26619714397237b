import { navigateTo } from '@/app/pageStack'

export const openNews = (id: string) =>
  navigateTo('/pages/finance/home/newDetail', { id, newName: '惠农资讯' })
