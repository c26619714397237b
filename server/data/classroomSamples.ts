/*
 * Builds the sample data of the classroom and its forum in memory, and tracks which records users
 * like or add to their favourites. Everything is created once while the module loads, and the
 * order matters: posts need the writers, comments need the posts, notices need the comments, and
 * the mark stores need all the finished lists. Courses and expert articles share `createLesson`.
 * Afterwards, `findMarks` gives access to the stores of one type, and `withReactions` combines a
 * row with the marks of one user.
 */
import dayjs from 'dayjs'
import { people } from '../core/people'
import { createId } from '../core/reply'
import { answers, questions } from './classroomForum'
import { expertsByField, lessons, newsItems } from './classroomLessons'
import { findDictEntry, getDictionary } from './dictionaries'
import { createMarkStore } from './recordMarks'
import { createSamples, type Sample } from './samples'
import { pick } from './seededRandom'

const videoUrl = '/images/project-plenta/homeVideo.m4v'

const toParagraphs = (texts: readonly string[]) => texts.map((text) => `<p>${text}</p>`).join('')

/**
 * The headings take their numeral from a string of three characters, so a lesson can have at most
 * three points. The picture is left out for videos and when there is none.
 */
const lessonHtml = (points: string[], picture: string, isVideo: boolean) => `
${isVideo ? `<p><video src="${videoUrl}" controls></video></p>` : ''}
${points.map((point, index) => `<h3>要点${'一二三'[index]}</h3><p>${point}</p>`).join('')}
${picture && !isVideo ? `<p><img src="${picture}" style="width:900px" /></p>` : ''}
<p>照着做有困难，可以到论坛里发照片提问。</p>`

const summaries = [
  '三个要点讲完，看完就能下田照做。',
  '由一线农技员在田头讲解，适合头一回种的新手，也适合想再增产的大户。农忙时没空细看，可以先收藏，晚上回家再看一遍；有不明白的地方，到论坛里发照片提问，专家每周三集中回答。',
]

/**
 * Gives 16 characters, the same length to which `createCommentNotice` cuts the time of a comment.
 */
const timeFormat = 'YYYY-MM-DD HH:mm'

/**
 * `createKindMarks` passes these two field names to the mark stores, so each list in `kinds` needs
 * both.
 */
const createReactions = (sample: Sample) => ({
  likeNum: sample.number(0, 180),
  collectNum: sample.number(0, 60),
})

/** Creates a lesson. One in six has no cover, one in three is a video. */
function createLesson(sample: Sample, number: number) {
  // `number` chooses the lesson and starts again at the end of the list, while `sample.index`
  // decides on video and cover. Expert articles pass a number that differs from their index.
  const [kind, title, picture, ...points] = lessons[number % lessons.length]!
  // Counts how often the list has been used up, so that repeated lessons get another title suffix.
  // If there were 10 lessons, number 23 would be lesson 3 in round 2, marked as a replay. After
  // three rounds the suffixes repeat.
  const round = Math.floor(number / lessons.length)
  // Videos have the indexes 1, 4, 7 and so on. Rows without a cover have 5, 11, 17, which leave 2
  // when divided by 3, so they are never videos and can still show the picture in their text.
  const isVideo = sample.index % 3 === 1
  const [cover = ''] = sample.photos(picture)
  return {
    id: sample.id,
    title: title + ['', '（答疑）', '（回放）'][round % 3]!,
    cover: sample.index % 6 === 5 ? '' : cover,
    form: isVideo ? '视频' : '图文',
    classify: findDictEntry('作品类型', kind).dictCode,
    abstracts: sample.withProbability(0.7) ? sample.pick(summaries) : '',
    content: lessonHtml(points, cover, isVideo),
    articleSource: sample.pick(['霖渚县农技推广中心', '云禾省农科院', '']),
    publishTime: sample.time(timeFormat),
    ...createReactions(sample),
  }
}

export const courses = createSamples('course', 43, (sample) => createLesson(sample, sample.index))

/**
 * Every fifth item has an empty `cover`, but its text still uses the picture.
 */
export const classroomNews = createSamples('classroomNews', 24, (sample) => {
  const [title, articleSource, picture] = newsItems[sample.index % newsItems.length]!
  const [cover = ''] = sample.photos(picture)
  return {
    id: sample.id,
    title,
    cover: sample.index % 5 === 4 ? '' : cover,
    form: '图文',
    classify: sample.index % 7 === 2 ? '视频' : findDictEntry('作品类型', '政策法规').dictCode,
    abstracts: '',
    content:
      toParagraphs([`${title}。`, '需要的农户可以到村服务点领取明白纸，也可以在手机上查看。']) +
      `<p><img src="${cover}" style="width:900px" /></p>` +
      toParagraphs(['有疑问请在工作日拨打当地农技站电话。']),
    articleSource,
    publishTime: sample.time(timeFormat),
    ...createReactions(sample),
  }
})

const fields = getDictionary('专家所属领域')

export const experts = createSamples('expert', 27, (sample) => {
  const field = fields[sample.index % fields.length]!
  // Each label in the dictionary needs an entry in `expertsByField`; without one, this
  // destructuring throws and the module fails to load.
  const [introduction, achievements] = expertsByField[field.label]!
  // Requests one photo more for each honour and takes the last: the third honour asks for 3 and
  // uses the one at index 2.
  const honours = achievements.map((achievementName, index) => ({
    achievementName,
    cover: sample.photos('photos/crop', index + 1)[index],
  }))
  // Because of the escaped quotes, `achievement` can't be parsed as JSON directly. A reader has to
  // turn each `\"` back into `"` first.
  return {
    id: sample.id,
    name: sample.name(),
    headImg: sample.index % 8 === 7 ? '' : sample.photos('people/expert')[0]!,
    classify: field.dictCode,
    introduction,
    cellphone: sample.phone(),
    // As on the platform, the quotes in this JSON text are escaped.
    achievement: JSON.stringify(honours).replaceAll('"', '\\"'),
    ...createReactions(sample),
  }
})

/** The first two experts have more than a page of articles. */
export const expertArticles = createSamples('expertArticle', 90, (sample) => ({
  ...createLesson(sample, sample.index * 5 + 3),
  expertId: experts[sample.index % (sample.index < 24 ? 2 : experts.length)]!.id,
}))

/**
 * Has the same three fields that `writerOf` callers read from `people`, so accounts and invented
 * writers are interchangeable. The step of 7 in `writerOf` shares no factor with the 40 writers,
 * which spreads neighbouring posts over the list: indexes 1, 2 and 4 give writers 7, 14 and 28.
 */
const writers = createSamples('forumWriter', 40, (sample) => ({
  userId: sample.id,
  nickname: sample.name() + sample.pick(['', '家的菜园', '（栎垸村）', '农场', '']),
  headImg: sample.withProbability(0.7) ? sample.photos('people/farmer')[0]! : 'headimg.png',
}))

/** Returns the author of a post or comment. Every third post is by a sample account, so that each account has some. */
const writerOf = (index: number) =>
  index % 3 ? writers[(index * 7) % writers.length]! : people[(index / 3) % people.length]!

const rejectionReason = '照片太暗，看不清作物，请重新拍摄'

export const posts = createSamples('forumPost', 210, (sample) => {
  const [title, content, picture, crops] = sample.pick(questions)
  const { userId, nickname, headImg } = writerOf(sample.index)
  // Some posts of the sample accounts await their review or were rejected. The newest posts are public.
  const reviewStatus =
    sample.index % 3 || sample.index < 24 ? 1 : [1, 0, 1, 2][(sample.index / 24) & 3]!
  // The `& 3` above also drops the fraction. Post 75 gives 75 / 24 = 3.125, so entry 3, and is
  // rejected; post 96 gives 4, so entry 0, and is public. `reviewOpinion` and `flag` follow from
  // the status and must change together with it.
  return {
    id: sample.id,
    userId,
    title: title.replace('#', sample.pick(crops.split(' '))),
    content,
    file: JSON.stringify(sample.photos(picture, sample.pick([1, 1, 2, 3, 3, 5, 9]))),
    publishManName: nickname,
    publishManHeadImg: headImg,
    publishTime: sample.time(timeFormat),
    ...createReactions(sample),
    commentNum: sample.index === 0 ? 12 : sample.pick([0, 1, 2, 3, 5, 8, 13]),
    reviewStatus,
    reviewOpinion: reviewStatus === 2 ? rejectionReason : '',
    flag: reviewStatus === 2 ? 1 : 0,
  }
})

export type SamplePost = (typeof posts)[number]

/** Comments on the posts. Newest first within each post. */
export const postComments = posts.flatMap((post, postIndex) =>
  Array.from({ length: post.commentNum }, (_, index) => {
    // Starts one index after the author of the post and moves on by two, so every third comment
    // comes from a sample account. Under post 0, the indexes are 1, 3, 5, 7, 9, and 3 and 9 are
    // accounts.
    const { userId, nickname, headImg } = writerOf(postIndex + index * 2 + 1)
    // Later entries get earlier times, which keeps the newest first. With three comments, they
    // follow the post by 21, 14 and 7 minutes.
    return {
      id: createId(),
      serviceId: post.id,
      userId,
      comment: pick(answers, post.id, index),
      commentUserName: nickname,
      commentUserHeadImg: headImg,
      createTime: dayjs(post.publishTime)
        .add((post.commentNum - index) * 7, 'minute')
        .format('YYYY-MM-DD HH:mm:ss'),
    }
  }),
)

export type SamplePostComment = (typeof postComments)[number]

/** Creates the notification that tells the author of a post about a new comment. */
export function createCommentNotice(comment: SamplePostComment, post: SamplePost) {
  // The notice belongs to the author of the post but shows the name and picture of the commenter.
  // `serviceId` refers to the post, not to the comment.
  return {
    id: createId(),
    belongedPerson: post.userId,
    userHead: comment.commentUserHeadImg,
    username: comment.commentUserName,
    createTime: comment.createTime.slice(0, 16),
    message: '在您的帖子下',
    title: post.title,
    content: comment.comment,
    serviceId: post.id,
  }
}

/**
 * The comments are grouped by post, so the notices have to be sorted again by time. Comparing them
 * as text works because the times run from year to minute with leading zeros.
 */
export const forumNotices = postComments
  .flatMap((comment) => {
    const post = posts.find(({ id }) => id === comment.serviceId)!
    // Invented writers have no account to receive notices, and authors get none for their own
    // comments.
    const hasAccount = people.some(({ userId }) => userId === post.userId)
    return hasAccount && comment.userId !== post.userId ? createCommentNotice(comment, post) : []
  })
  .sort((a, b) => b.createTime.localeCompare(a.createTime))

/** Records that users can like and add to their favourites, by the type named in requests. */
const kinds = {
  learn: courses,
  news: classroomNews,
  eArticle: expertArticles,
  expert: experts,
  forum: posts,
}
type Kind = keyof typeof kinds
/**
 * The fields that all five lists have in common, which lets one function handle any of them.
 */
type MarkedRow = { id: string; likeNum: number; collectNum: number }

/**
 * Needs at least three accounts in `people`, since `createKindMarks` reads the user id while the
 * module loads.
 */
const activeUser = people[2]!

const createKindMarks = (kind: Kind) => {
  // This is the exported list itself, not a copy, so the stores and the other users of the list
  // work with the same row objects.
  const rows: MarkedRow[] = kinds[kind]
  // The store name combines the sort of mark with the type, so no two of the ten stores share a
  // name.
  const likes = createMarkStore(`likes ${kind}`, rows, 'likeNum')
  const favourites = createMarkStore(`collects ${kind}`, rows, 'collectNum')
  // One account has more than a page of likes and of favourites of each type.
  for (const row of rows.slice(3, 16)) {
    likes.set(activeUser.userId, row, true)
    favourites.set(activeUser.userId, row, true)
  }
  return { rows, likes, favourites }
}
/**
 * Created once, so that `findMarks` and `withReactions` use the same stores and a mark set through
 * one shows up in the other.
 */
const marksByKind = Object.fromEntries(
  (Object.keys(kinds) as Kind[]).map((kind) => [kind, createKindMarks(kind)]),
) as Record<Kind, ReturnType<typeof createKindMarks>>

/**
 * Without a name, the default is an empty string, which is no type, so the result is undefined and
 * the caller must handle that.
 */
export const findMarks = (name = '') =>
  name in marksByKind ? marksByKind[name as Kind] : undefined

/** Returns a function that adds to a record whether it is among the user's likes and favourites: 0 means yes. */
export const withReactions = (kind: Kind) => (row: MarkedRow, person?: { userId: string }) => ({
  ...row,
  isLike: marksByKind[kind].likes.has(person?.userId, row) ? 0 : 1,
  isCollect: marksByKind[kind].favourites.has(person?.userId, row) ? 0 : 1,
})
