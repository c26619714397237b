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

interface KindSettings {
  page: Route
  /** Lists of the user's likes and favourites of this kind. Experts' articles have none. */
  ownLists?: Record<Reaction, SharedListName>
  /** Lists in which a reloaded record replaces its old version, so that its card shows the new counts. */
  relatedLists: SharedListName[]
  /** Toast texts after adding a reaction, and after removing it. */
  toastsByReaction?: Record<Reaction, [done: string, undone: string]>
  /** Sent as `type` with the `upData` event, so that the classroom's home tab reloads such records. */
  eventType?: 'plant' | 'discuss'
}

const shortToasts: KindSettings['toastsByReaction'] = {
  like: ['已点赞', '取消点赞'],
  collect: ['已收藏', '取消收藏'],
}

/** Settings for each kind of record that users can like and add to their favourites, by the server's name for it. */
export const classroomKinds: Record<ServiceType, KindSettings> = {
  learn: {
    page: '/pages/PlantingClassroom/plantClass/detail',
    ownLists: { like: 'MyPlantThumbsUp', collect: 'MyPlantCollect' },
    relatedLists: ['PlantList'],
    toastsByReaction: {
      like: ['点赞成功!', '取消点赞成功!'],
      collect: ['收藏成功', '取消收藏成功!'],
    },
    eventType: 'plant',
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
    eventType: 'discuss',
  },
}

export const openRecord = (kind: ServiceType, id: string) =>
  navigateTo(classroomKinds[kind].page, { id })

/** Calls that load a record: for logged-in users with their own reactions, for guests without. */
const detailCalls = {
  learn: [getCourseWithReactions, getCourse],
  news: [getNewsItemWithReactions, getNewsItem],
  expert: [getExpertWithReactions, getExpert],
  eArticle: [getExpertArticleWithReactions, getExpertArticle],
  forum: [getForumPostWithReactions, getForumPost],
} as const

export const getDetailCall = <Kind extends ServiceType>(kind: Kind) =>
  detailCalls[kind][useUserStore().hasLogin ? 0 : 1] as (typeof detailCalls)[Kind][number]
