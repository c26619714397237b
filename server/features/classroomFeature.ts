import type { FastifyReply, FastifyRequest } from 'fastify'
import { addResourceRoutes, stringifyObjects } from '../core/addResourceRoutes'
import { createListData } from '../core/listing'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { offendingWords } from '../data/classroomForum'
import {
  classroomNews,
  courses,
  createCommentNotice,
  expertArticles,
  experts,
  findMarks,
  forumNotices,
  postComments,
  posts,
  type SamplePost,
  type SamplePostComment,
  withReactions,
} from '../data/classroomSamples'

const apiPath = '/brenu/api'

const compareByTime = (a: { publishTime: string }, b: { publishTime: string }, order?: string) =>
  order === '时间正序'
    ? a.publishTime.localeCompare(b.publishTime)
    : b.publishTime.localeCompare(a.publishTime)

/** Each record has two detail calls. Only the one that requires a login includes the user's likes and favourites. */
const createDetailRoutes = (name: string, convertOutput: ReturnType<typeof withReactions>) => [
  { path: `${apiPath}/${name}/:id` as const, visibleTo: 'members' as const, convertOutput },
  `${apiPath}/${name}/getDetailById/:id` as const,
]

function addLessonRoutes(platform: Platform) {
  addResourceRoutes(platform, {
    rows: courses,
    list: {
      path: `${apiPath}/breedingClass/getPageClassList`,
      textFilters: ['title'],
      exactFilters: ['classify', 'form'],
      sort: (a, b, { time }) => compareByTime(a, b, time),
    },
    detail: createDetailRoutes('breedingClass', withReactions('learn')),
  })
  addResourceRoutes(platform, {
    rows: classroomNews,
    list: { path: `${apiPath}/breedingNews/getPageNewsList`, textFilters: ['title'] },
    detail: createDetailRoutes('breedingNews', withReactions('news')),
  })
  addResourceRoutes(platform, {
    rows: experts,
    list: {
      path: `${apiPath}/breedingExpert/getPageExpertList`,
      textFilters: ['name'],
      exactFilters: ['classify'],
    },
    detail: createDetailRoutes('breedingExpert', withReactions('expert')),
  })
  addResourceRoutes(platform, {
    rows: expertArticles,
    list: {
      path: `${apiPath}/breedingArticle/getExpertArticleList`,
      customFilters: { id: ({ expertId }, id) => expertId === id },
    },
    detail: createDetailRoutes('breedingArticle', withReactions('eArticle')),
  })
}

/** Rejects texts with offending words. The reply is still a success, and lists these words. */
async function rejectOffendingTexts(request: FastifyRequest, reply: FastifyReply) {
  if (request.method !== 'POST' && request.method !== 'PUT') return
  requireUser(request)
  const texts = readParams(request)
  const offendingFields = ['title', 'content', 'comment'].flatMap((field) => {
    const words = offendingWords.filter((word) => texts[field]?.includes(word))
    return words.length ? { field, word: words.join() } : []
  })
  if (offendingFields.length) await reply.send(ok({ flag: '1', data: offendingFields }))
}

const isPassed = ({ reviewStatus }: SamplePost) => reviewStatus === 1

const postOf = (comment: { serviceId: string }) => posts.find(({ id }) => id === comment.serviceId)

function addForumRoutes(platform: Platform) {
  platform.addHook('preHandler', rejectOffendingTexts)

  addResourceRoutes<SamplePost>(platform, {
    rows: posts,
    owner: { user: 'userId' },
    canRead: (_, post) => isPassed(post),
    createdAtField: 'publishTime',
    serverFields: ({ nickname, headImg }) => ({
      publishManName: nickname,
      publishManHeadImg: headImg,
      likeNum: 0,
      collectNum: 0,
      commentNum: 0,
    }),
    // The editor sends the whole record; only these fields are stored.
    convertInput: ({ title = '', content = '', file }) => {
      if (!title || !file?.length) throw new RequestError('请填写标题并添加照片', 206)
      return stringifyObjects({ title, content, file })
    },
    review: {
      pending: { reviewStatus: 0, flag: 0 },
      approved: { reviewStatus: 1 },
      rejected: { reviewStatus: 2, flag: 1 },
      reasonField: 'reviewOpinion',
    },
    onAdded(post) {
      post.publishTime = post.publishTime.slice(0, 16)
    },
    list: [
      {
        path: `${apiPath}/breedingForum/getPageForumListNoLogin`,
        isListed: isPassed,
        textFilters: ['title'],
      },
      {
        path: `${apiPath}/breedingForum/getUserRelease`,
        visibleTo: 'owner',
        exactFilters: ['reviewStatus'],
      },
    ],
    detail: createDetailRoutes('breedingForum', withReactions('forum')),
    add: `${apiPath}/breedingForum`,
    update: `${apiPath}/breedingForum`,
    remove: `${apiPath}/breedingForum`,
  })

  addResourceRoutes<SamplePostComment>(platform, {
    rows: postComments,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    serverFields: ({ nickname, headImg }) => ({
      commentUserName: nickname,
      commentUserHeadImg: headImg,
    }),
    convertInput: ({ serviceId = '', comment = '' }) => {
      if (!postOf({ serviceId })) throw new RequestError('帖子不存在或已被删除')
      return { serviceId, comment }
    },
    onAdded(comment) {
      const post = postOf(comment)
      if (!post) return
      post.commentNum++
      if (post.userId !== comment.userId) forumNotices.unshift(createCommentNotice(comment, post))
    },
    onRemoved(comment) {
      const post = postOf(comment)
      if (post) post.commentNum--
    },
    list: [
      {
        path: `${apiPath}/breedingComment/getAppForumCommentList`,
        customFilters: { id: ({ serviceId }, id) => serviceId === id },
      },
      {
        path: `${apiPath}/breedingComment/getUserComment`,
        visibleTo: 'owner',
        convertOutput: (comment) => ({
          ...comment,
          title: postOf(comment)?.title ?? '（帖子已删除）',
        }),
      },
    ],
    add: `${apiPath}/breedingComment/addComment`,
    remove: `${apiPath}/breedingComment`,
  })

  addResourceRoutes(platform, {
    rows: forumNotices,
    owner: { user: 'belongedPerson' },
    list: { path: `${apiPath}/agriTechLocalMessage/list`, visibleTo: 'owner' },
  })
}

function addReactionRoutes(platform: Platform) {
  const setReaction =
    (reactionType: 'likes' | 'favourites', isActive: boolean) => (request: FastifyRequest) => {
      const { userId } = requireUser(request)
      const { serviceId, serviceType } = readParams(request)
      const marks = findMarks(serviceType)
      const row = marks?.rows.find(({ id }) => id === serviceId)
      if (!marks || !row) throw new RequestError('记录不存在或已被删除')
      marks[reactionType].set(userId, row, isActive)
      return ok()
    }
  platform.post(`${apiPath}/breedingLike/likeService`, setReaction('likes', true))
  platform.put(`${apiPath}/breedingLike/cancelLike`, setReaction('likes', false))
  platform.post(`${apiPath}/breedingCollect/collectService`, setReaction('favourites', true))
  platform.put(`${apiPath}/breedingCollect/cancelCollect`, setReaction('favourites', false))

  const listOwnReactions = (reactionType: 'likes' | 'favourites') => (request: FastifyRequest) => {
    const person = requireUser(request)
    const requestParams = readParams(request)
    const marks = findMarks(requestParams.serviceType ?? requestParams.type)
    const rows = marks?.rows.filter((row) => marks[reactionType].has(person.userId, row)) ?? []
    return ok(createListData(rows, {}, requestParams, person, (row) => row))
  }
  platform.get(`${apiPath}/breedingLike/myLike`, listOwnReactions('likes'))
  platform.get(`${apiPath}/breedingCollect/getUserCollect`, listOwnReactions('favourites'))
}

const crops = [
  [
    '水稻',
    '禾本科一年生水生草本。当前处于分蘖期，叶色浓绿，长势良好。注意保持浅水，防治稻飞虱和纹枯病。',
  ],
  ['辣椒', '茄科作物，喜温怕涝。图中植株已现蕾，注意控制氮肥，雨后及时排水，预防疫病。'],
  ['柑橘', '芸香科常绿果树。叶片完整，无明显病斑。果实膨大期注意均匀供水，防止裂果。'],
  ['油菜', '十字花科越冬油料作物。苗期注意清沟防渍，抽薹前每亩追施尿素五公斤。'],
]

/** Recognises a crop in every image except PNG files. */
function addCropIdentificationRoute(platform: Platform) {
  platform.post('/ai/crop/identify', (request) => {
    const photo = readParams(request).img_base64 ?? ''
    if (!/^data:image\/(?!png)[\w+.-]+;base64,./.test(photo)) return ok()
    const [cron_name, description] = crops[photo.length % crops.length]!
    return ok({ cron_name, description })
  })
}

export function addClassroomRoutes(platform: Platform) {
  addLessonRoutes(platform)
  // The scope limits the hook to the forum's calls.
  void platform.register(async (scope) => addForumRoutes(scope))
  addReactionRoutes(platform)
  addCropIdentificationRoute(platform)
  // This socket sends nothing: the app loads notices as a list.
  platform.get('/brenu/websocket/:userId', { websocket: true }, () => undefined)
}
