import { people } from '../core/people'
import { labourPosts } from './labourPostsSamples'
import { samples } from './samples'
import { seededRandom } from './seededRandom'

/** An application for a job post. */
export interface WorkApplication {
  id: string
  /** The applicant. */
  userId: string
  /** The entity that published the post, and the post. */
  jyztId: string
  lwxqId: string
  name: string
  phone: string
  introduce: string
  pictures: string[]
  createTime: string
  /** 1 once the post's owner has read it. */
  isCheck: number
}

const userPosts = labourPosts.filter(
  ({ jyztid, supplyOrDemand }) =>
    supplyOrDemand === '0' &&
    people.some(({ entities }) => entities.some(({ id }) => id === jyztid)),
)
/** Post with most applications: the unread ones fill more than one page. */
const [busiestPost] = userPosts.filter(({ jyztid }) => jyztid === '1760000000000000003')

const introductions = [
  '在附近摘了三年果子，手脚快，自己有摩托车，随时可以来。',
  '夫妻两个人都能来，能吃苦，希望包一顿午饭。',
  '',
  '刚忙完自家的田，这个月都有空。以前在合作社干过分拣和装车，也会开三轮车，工钱按天结就行，下雨天停工没有关系。',
]

/** Newest first. */
export const workApplications = samples('workApplication', 90, (some): WorkApplication => {
  const post = some.index % 2 ? userPosts[some.index % userPosts.length]! : busiestPost!
  return {
    id: some.id,
    userId: '',
    jyztId: post.jyztid,
    lwxqId: post.id,
    name: some.name(),
    phone: some.often(0.95) ? some.phone() : '',
    introduce: some.pick(introductions),
    pictures: some.photos('people/worker', some.pick([0, 0, 1, 3, 5])),
    createTime: some.time(),
    isCheck: seededRandom('read', some.id) < 0.45 ? 1 : 0,
  }
})
