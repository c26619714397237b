import type { StoredFiles } from '@/utils/storedUrls'
import { del, get, getById, post, put } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** 0 means yes: the user likes the record, or has it as a favourite. Only in the replies of `…WithReactions`. */
interface Reactions {
  isLike?: number | string
  isCollect?: number | string
}

/** A course, a news item or an expert's article. */
export interface ClassroomArticle extends Reactions {
  id: string
  title: string
  cover: string
  /** Format of a course: "图文" or "视频". */
  form?: string
  /** Code in the dictionary "作品类型". For news and experts' articles, it can also be "视频". */
  classify: string
  abstracts: string
  /** Rich text. */
  content: string
  articleSource: string
  publishTime: string
  likeNum: number
  collectNum: number
}

export interface Expert extends Reactions {
  id: string
  name: string
  headImg: string
  /** Code in the dictionary "专家所属领域". */
  classify: string
  introduction: string
  cellphone: string
  /** JSON text of a list of { achievementName, cover }, possibly with escaped quotes. */
  achievement: string
}

export interface ForumPost extends Reactions {
  id: string
  title: string
  content: string
  /** File URLs, each possibly ending in ";". */
  file: StoredFiles
  publishManName: string
  /** "headimg.png": no avatar. */
  publishManHeadImg: string
  publishTime: string
  likeNum: number
  collectNum: number
  commentNum: number
  /** 0 under review, 1 approved, 2 rejected. */
  reviewStatus: number
  reviewOpinion: string
  /** 1 if the reviewer asks for changes. */
  flag: number
}

interface ForumPostDraft {
  id?: string
  title: string
  content: string
  /** File URLs. */
  file: string[]
}

interface ForumComment {
  id?: string
  comment: string
  commentUserName: string
  commentUserHeadImg: string
  createTime: string
}

export interface OwnComment {
  id: string
  comment: string
  /** Title and id of the post. */
  title: string
  serviceId: string
  createTime?: string
}

interface ClassroomMessage {
  username: string
  userHead: string
  message: string
  title: string
  content: string
  /** Id of the post that the message is about. */
  serviceId: string
  createTime: string
}

export type ServiceType = 'learn' | 'news' | 'expert' | 'eArticle' | 'forum'

export interface ReactionTarget {
  serviceId: string
  serviceType: ServiceType
}

/** Result of checking a text for forbidden words. `flag` "1": nothing was saved because of the words in `data`. */
export interface WordReview {
  flag?: number | string
  data?: { field: string; word: string }[]
}

type PageWithId = Page & { id: string }

export const getCourses = get<
  Rows<ClassroomArticle>,
  Page & { title?: string; classify?: string; time?: string; form?: string }
>('/brenu/api/breedingClass/getPageClassList')
export const getClassroomNews = get<Rows<ClassroomArticle>, Page & { title?: string }>(
  '/brenu/api/breedingNews/getPageNewsList',
)
/** `classify`: one or more codes, joined by ",". */
export const getExperts = get<Rows<Expert>, Page & { name?: string; classify?: string }>(
  '/brenu/api/breedingExpert/getPageExpertList',
)
/** Returns the published forum posts. Needs no login. */
export const getForumPosts = get<Rows<ForumPost>, Page & { title?: string }>(
  '/brenu/api/breedingForum/getPageForumListNoLogin',
)
/** `id`: id of the expert. */
export const getExpertArticles = get<Rows<ClassroomArticle>, PageWithId>(
  '/brenu/api/breedingArticle/getExpertArticleList',
)
/** `id`: id of the post. */
export const getForumComments = get<Rows<ForumComment>, PageWithId>(
  '/brenu/api/breedingComment/getAppForumCommentList',
)

// Each record has two calls: `…WithReactions` for logged-in users, which returns their reactions, and one for guests.
export const getCourseWithReactions = getById<ClassroomArticle | null>('/brenu/api/breedingClass/')
export const getCourse = getById<ClassroomArticle | null>('/brenu/api/breedingClass/getDetailById/')
export const getNewsItemWithReactions = getById<ClassroomArticle | null>('/brenu/api/breedingNews/')
export const getNewsItem = getById<ClassroomArticle | null>(
  '/brenu/api/breedingNews/getDetailById/',
)
export const getExpertWithReactions = getById<Expert | null>('/brenu/api/breedingExpert/')
export const getExpert = getById<Expert | null>('/brenu/api/breedingExpert/getDetailById/')
export const getExpertArticleWithReactions = getById<ClassroomArticle | null>(
  '/brenu/api/breedingArticle/',
)
export const getExpertArticle = getById<ClassroomArticle | null>(
  '/brenu/api/breedingArticle/getDetailById/',
)
export const getForumPostWithReactions = getById<ForumPost | null>('/brenu/api/breedingForum/')
export const getForumPost = getById<ForumPost | null>('/brenu/api/breedingForum/getDetailById/')

export const likeEntry = post<unknown, ReactionTarget>('/brenu/api/breedingLike/likeService')
export const unlikeEntry = put<unknown, ReactionTarget>('/brenu/api/breedingLike/cancelLike')
export const collectEntry = post<unknown, ReactionTarget>(
  '/brenu/api/breedingCollect/collectService',
)
export const uncollectEntry = put<unknown, ReactionTarget>(
  '/brenu/api/breedingCollect/cancelCollect',
)
export const commentOnPost = post<WordReview | null, { serviceId: string; comment: string }>(
  '/brenu/api/breedingComment/addComment',
)
/** Deletes comments by their ids. */
export const deleteComments = del<unknown, string[]>('/brenu/api/breedingComment')
export const addForumPost = post<WordReview | null, ForumPostDraft>('/brenu/api/breedingForum')
export const updateForumPost = put<WordReview | null, ForumPostDraft>('/brenu/api/breedingForum')
/** Deletes posts by their ids. */
export const deleteForumPosts = del<unknown, string[]>('/brenu/api/breedingForum')

/** A record that the user likes or has as a favourite. Its type depends on the requested `ServiceType`. */
export type AnyEntry = ClassroomArticle | Expert | ForumPost

export const getLikedEntries = get<
  Rows<AnyEntry>,
  Page & { serviceType: ServiceType; likeUserId: string }
>('/brenu/api/breedingLike/myLike')
export const getCollectedEntries = get<Rows<AnyEntry>, Page & { type: ServiceType }>(
  '/brenu/api/breedingCollect/getUserCollect',
)
export const getOwnComments = get<Rows<OwnComment>, Page>(
  '/brenu/api/breedingComment/getUserComment',
)
/** The user's own posts; an empty `reviewStatus` returns all. */
export const getOwnForumPosts = get<
  Rows<ForumPost>,
  Page & { likeUserId: string; reviewStatus: number | '' }
>('/brenu/api/breedingForum/getUserRelease')
export const getClassroomMessages = get<Rows<ClassroomMessage>, Page & { belongedPerson: string }>(
  '/brenu/api/agriTechLocalMessage/list',
)
