import { people } from '../core/people'
import { labourPosts } from './labourPostsSamples'
import { createSamples } from './samples'
import { seededRandom } from './seededRandom'

/** An application for a job post. */
export interface WorkApplication {
  id: string
  /** Id of the applicant; empty for invented applicants, who have no account. */
  userId: string
  /** Ids of the entity that published the post, and of the post. */
  jyztId: string
  lwxqId: string
  name: string
  phone: string
  introduce: string
  pictures: string[]
  createTime: string
  /** 1 once it has been read. */
  isCheck: number
}

const userPosts = labourPosts.filter(
  ({ jyztid, supplyOrDemand }) =>
    supplyOrDemand === '0' &&
    people.some(({ entities }) => entities.some(({ id }) => id === jyztid)),
)
/** The post with the most applications. The unread ones fill more than one page. */
const [busiestPost] = userPosts.filter(({ jyztid }) => jyztid === '1760000000000000003')

const introductions = [
  '在附近摘了三年果子，手脚快，自己有摩托车，随时可以来。',
  '夫妻两个人都能来，能吃苦，希望包一顿午饭。',
  '',
  '刚忙完自家的田，这个月都有空。以前在合作社干过分拣和装车，也会开三轮车，工钱按天结就行，下雨天停工没有关系。',
]

/** Newest first. */
export const workApplications = createSamples('workApplication', 90, (sample): WorkApplication => {
  const post = sample.index % 2 ? userPosts[sample.index % userPosts.length]! : busiestPost!
  return {
    id: sample.id,
    userId: '',
    jyztId: post.jyztid,
    lwxqId: post.id,
    name: sample.name(),
    phone: sample.withProbability(0.95) ? sample.phone() : '',
    introduce: sample.pick(introductions),
    pictures: sample.photos('people/worker', sample.pick([0, 0, 1, 3, 5])),
    createTime: sample.time(),
    isCheck: seededRandom('read', sample.id) < 0.45 ? 1 : 0,
  }
})
