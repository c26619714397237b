import type { FastifyReply, FastifyRequest } from 'fastify'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { answerList } from '../core/listing'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { offendingWords } from '../data/classroomForum'
import {
  classroomNews,
  courses,
  createNotice,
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

const api = '/brenu/api'

const byTime = (a: { publishTime: string }, b: { publishTime: string }, order?: string) =>
  order === '时间正序'
    ? a.publishTime.localeCompare(b.publishTime)
    : b.publishTime.localeCompare(a.publishTime)

/** Each record has two detail calls. Only the one that requires a login includes the user's likes and favourites. */
const createDetailRoutes = (name: string, show: ReturnType<typeof withReactions>) => [
  { path: `${api}/${name}/:id` as const, visibleTo: 'members' as const, show },
  `${api}/${name}/getDetailById/:id` as const,
]

function lessons(platform: Platform) {
  addResourceRoutes(platform, {
    rows: courses,
    list: {
      path: `${api}/breedingClass/getPageClassList`,
      textFilters: ['title'],
      exactFilters: ['classify', 'form'],
      sort: (a, b, { time }) => byTime(a, b, time),
    },
    detail: createDetailRoutes('breedingClass', withReactions('learn')),
  })
  addResourceRoutes(platform, {
    rows: classroomNews,
    list: { path: `${api}/breedingNews/getPageNewsList`, textFilters: ['title'] },
    detail: createDetailRoutes('breedingNews', withReactions('news')),
  })
  addResourceRoutes(platform, {
    rows: experts,
    list: {
      path: `${api}/breedingExpert/getPageExpertList`,
      textFilters: ['name'],
      exactFilters: ['classify'],
    },
    detail: createDetailRoutes('breedingExpert', withReactions('expert')),
  })
  addResourceRoutes(platform, {
    rows: expertArticles,
    list: {
      path: `${api}/breedingArticle/getExpertArticleList`,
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

function forum(platform: Platform) {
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
      if (!title || !Array.isArray(file) || !file.length)
        throw new RequestError('请填写标题并添加照片', 206)
      return { title, content, file: JSON.stringify(file) }
    },
    review: {
      waiting: { reviewStatus: 0, flag: 0 },
      passed: { reviewStatus: 1 },
      refused: { reviewStatus: 2, flag: 1 },
      reasonField: 'reviewOpinion',
    },
    onAdded(post) {
      post.publishTime = post.publishTime.slice(0, 16)
    },
    list: [
      {
        path: `${api}/breedingForum/getPageForumListNoLogin`,
        isListed: isPassed,
        textFilters: ['title'],
      },
      {
        path: `${api}/breedingForum/getUserRelease`,
        visibleTo: 'owner',
        exactFilters: ['reviewStatus'],
      },
    ],
    detail: createDetailRoutes('breedingForum', withReactions('forum')),
    add: `${api}/breedingForum`,
    update: `${api}/breedingForum`,
    remove: `${api}/breedingForum`,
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
      if (post.userId !== comment.userId) forumNotices.unshift(createNotice(comment, post))
    },
    onRemoved(comment) {
      const post = postOf(comment)
      if (post) post.commentNum--
    },
    list: [
      {
        path: `${api}/breedingComment/getAppForumCommentList`,
        customFilters: { id: ({ serviceId }, id) => serviceId === id },
      },
      {
        path: `${api}/breedingComment/getUserComment`,
        visibleTo: 'owner',
        show: (comment) => ({ ...comment, title: postOf(comment)?.title ?? '（帖子已删除）' }),
      },
    ],
    add: `${api}/breedingComment/addComment`,
    remove: `${api}/breedingComment`,
  })

  addResourceRoutes(platform, {
    rows: forumNotices,
    owner: { user: 'belongedPerson' },
    list: { path: `${api}/agriTechLocalMessage/list`, visibleTo: 'owner' },
  })
}

function reactions(platform: Platform) {
  const setReaction = (of: 'likes' | 'collections', done: boolean) => (request: FastifyRequest) => {
    const { userId } = requireUser(request)
    const { serviceId, serviceType } = readParams(request)
    const kind = findMarks(serviceType)
    const row = kind?.rows.find(({ id }) => id === serviceId)
    if (!kind || !row) throw new RequestError('记录不存在或已被删除')
    kind[of].set(userId, row, done)
    return ok()
  }
  platform.post(`${api}/breedingLike/likeService`, setReaction('likes', true))
  platform.put(`${api}/breedingLike/cancelLike`, setReaction('likes', false))
  platform.post(`${api}/breedingCollect/collectService`, setReaction('collections', true))
  platform.put(`${api}/breedingCollect/cancelCollect`, setReaction('collections', false))

  const listOwnReactions = (of: 'likes' | 'collections') => (request: FastifyRequest) => {
    const person = requireUser(request)
    const requestParams = readParams(request)
    const kind = findMarks(requestParams.serviceType ?? requestParams.type)
    const rows = kind?.rows.filter((row) => kind[of].has(person.userId, row)) ?? []
    return ok(answerList(rows, {}, requestParams, person, (row) => row))
  }
  platform.get(`${api}/breedingLike/myLike`, listOwnReactions('likes'))
  platform.get(`${api}/breedingCollect/getUserCollect`, listOwnReactions('collections'))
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
function identification(platform: Platform) {
  platform.post('/ai/crop/identify', (request) => {
    const photo = readParams(request).img_base64 ?? ''
    if (!/^data:image\/(?!png)[\w+.-]+;base64,./.test(photo)) return ok()
    const [cron_name, description] = crops[photo.length % crops.length]!
    return ok({ cron_name, description })
  })
}

export function classroom(platform: Platform) {
  lessons(platform)
  // The scope limits the hook to the forum's calls.
  void platform.register(async (scope) => forum(scope))
  reactions(platform)
  identification(platform)
  // This socket sends nothing: the app loads notices as a list.
  platform.get('/brenu/websocket/:userId', { websocket: true }, () => undefined)
}
