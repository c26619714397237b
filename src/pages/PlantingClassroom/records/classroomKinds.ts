import {
  getCourse,
  getCourseWithReactions,
  getExpert,
  getExpertArticle,
  getExpertArticleWithReactions,
  getExpertWithReactions,
  getForumPost,
  getForumPostWithReactions,
  getNewsItem,
  getNewsItemWithReactions,
  type ServiceType,
} from '@/api/farm/classroomCalls'
import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'
import type { SharedListName } from './sharedLists'

export type Reaction = 'like' | 'collect'

interface Kind {
  page: Route
  /** The lists of what the user has liked and collected. */
  own?: Record<Reaction, SharedListName>
  /** Other lists that show such records, with their counts. */
  shownIn: SharedListName[]
  /** Toasts after the reaction was added, and after it was removed. */
  said?: Record<Reaction, [done: string, undone: string]>
  /** Type of the `upData` event that makes the classroom's home tab reload its preview. */
  event?: 'plant' | 'discuss'
}

const shortToasts: Kind['said'] = { like: ['已点赞', '取消点赞'], collect: ['已收藏', '取消收藏'] }

/** Kinds of records that can be liked and collected, by the server's name for them. */
export const classroomKinds: Record<ServiceType, Kind> = {
  learn: {
    page: '/pages/PlantingClassroom/plantClass/detail',
    own: { like: 'MyPlantThumbsUp', collect: 'MyPlantCollect' },
    shownIn: ['PlantList'],
    said: { like: ['点赞成功!', '取消点赞成功!'], collect: ['收藏成功', '取消收藏成功!'] },
    event: 'plant',
  },
  news: {
    page: '/pages/PlantingClassroom/news/detail',
    own: { like: 'newsThumbsUp', collect: 'MyNewsCollect' },
    shownIn: [],
    said: { like: ['点赞成功', '取消点赞成功!'], collect: ['收藏成功!', '取消收藏成功!'] },
  },
  expert: {
    page: '/pages/PlantingClassroom/speciaList/detail',
    own: { like: 'expertThumbsUp', collect: 'MyExpertCollect' },
    shownIn: [],
    said: shortToasts,
  },
  eArticle: {
    page: '/pages/PlantingClassroom/speciaList/speciaListClassDetail',
    shownIn: ['SpecialList'],
    said: shortToasts,
  },
  forum: {
    page: '/pages/PlantingClassroom/discussList/detail',
    own: { like: 'MyDiscussThumbsUp', collect: 'MyDiscussCollect' },
    shownIn: ['MyDiscussThumbsUp', 'MyDiscussCollect', 'MyPublishAll', 'discussList'],
    event: 'discuss',
  },
}

export const openRecord = (kind: ServiceType, id: string) =>
  navigateTo(classroomKinds[kind].page, { id })

/** Requests for logged-in users and for guests. Only the first return the user's own reactions. */
const detailCalls = {
  learn: [getCourseWithReactions, getCourse],
  news: [getNewsItemWithReactions, getNewsItem],
  expert: [getExpertWithReactions, getExpert],
  eArticle: [getExpertArticleWithReactions, getExpertArticle],
  forum: [getForumPostWithReactions, getForumPost],
} as const

export const getDetailCall = <Name extends ServiceType>(kind: Name) =>
  detailCalls[kind][useUserStore().hasLogin ? 0 : 1] as (typeof detailCalls)[Name][number]
