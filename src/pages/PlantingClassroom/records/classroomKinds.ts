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
  ownLists?: Record<Reaction, SharedListName>
  /** Other lists that show such records, with their counts. */
  relatedLists: SharedListName[]
  /** Toasts after the reaction was added, and after it was removed. */
  toastsByReaction?: Record<Reaction, [done: string, undone: string]>
  /** Type of the `upData` event that makes the classroom's home tab reload its preview. */
  event?: 'plant' | 'discuss'
}

const shortToasts: Kind['toastsByReaction'] = {
  like: ['已点赞', '取消点赞'],
  collect: ['已收藏', '取消收藏'],
}

/** Kinds of records that can be liked and collected, by the server's name for them. */
export const classroomKinds: Record<ServiceType, Kind> = {
  learn: {
    page: '/pages/PlantingClassroom/plantClass/detail',
    ownLists: { like: 'MyPlantThumbsUp', collect: 'MyPlantCollect' },
    relatedLists: ['PlantList'],
    toastsByReaction: {
      like: ['点赞成功!', '取消点赞成功!'],
      collect: ['收藏成功', '取消收藏成功!'],
    },
    event: 'plant',
  },
  news: {
    page: '/pages/PlantingClassroom/news/detail',
    ownLists: { like: 'newsThumbsUp', collect: 'MyNewsCollect' },
    relatedLists: [],
    toastsByReaction: {
      like: ['点赞成功', '取消点赞成功!'],
      collect: ['收藏成功!', '取消收藏成功!'],
    },
  },
  expert: {
    page: '/pages/PlantingClassroom/speciaList/detail',
    ownLists: { like: 'expertThumbsUp', collect: 'MyExpertCollect' },
    relatedLists: [],
    toastsByReaction: shortToasts,
  },
  eArticle: {
    page: '/pages/PlantingClassroom/speciaList/speciaListClassDetail',
    relatedLists: ['SpecialList'],
    toastsByReaction: shortToasts,
  },
  forum: {
    page: '/pages/PlantingClassroom/discussList/detail',
    ownLists: { like: 'MyDiscussThumbsUp', collect: 'MyDiscussCollect' },
    relatedLists: ['MyDiscussThumbsUp', 'MyDiscussCollect', 'MyPublishAll', 'discussList'],
    event: 'discuss',
  },
}

export const openRecord = (kind: ServiceType, id: string) =>
  navigateTo(classroomKinds[kind].page, { id })

/** Detail requests for logged-in users, with their own reactions, and for guests, without them. */
const detailCalls = {
  learn: [getCourseWithReactions, getCourse],
  news: [getNewsItemWithReactions, getNewsItem],
  expert: [getExpertWithReactions, getExpert],
  eArticle: [getExpertArticleWithReactions, getExpertArticle],
  forum: [getForumPostWithReactions, getForumPost],
} as const

export const getDetailCall = <Name extends ServiceType>(kind: Name) =>
  detailCalls[kind][useUserStore().hasLogin ? 0 : 1] as (typeof detailCalls)[Name][number]
