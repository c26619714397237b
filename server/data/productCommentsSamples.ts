/*
 * Creates the sample comments on products, each combining a random person, product, rating and
 * text drawn independently of each other.
 */
import { products } from './goodsSamples'
import { createSamples } from './samples'
import { seededRandom } from './seededRandom'

export interface ProductComment {
  id: string
  userId: string
  /** Id of the product; `serviceType` is "cp". */
  serviceId: string
  serviceType: string
  commentNickname: string
  commentHeadimg: string
  createTime: string
  /** Rating in stars, as number and as text. */
  level: number
  levelVo: string
  comment: string
}

const commentTexts = [
  '果子新鲜，个头匀称，路上一个没坏。',
  '和在自家地里摘的一个味，老人吃了都说好。',
  '包装结实，就是到得慢了一天。',
  '第二次买了，老板实在，还多装了两斤。',
  '比集市上便宜，就是大小不太一样。下次想要大一点的，希望老板帮忙挑一挑，谢谢！',
]

/** Most comments are about the newest products. */
export const productComments = createSamples<ProductComment>('product comment', 400, (sample) => {
  // The repeated 5 makes top ratings more frequent. Below, squaring the draw favours low product
  // indexes: 0.5 gives floor(60 * 0.25) = 15, so about half of the comments go to the first 15
  // products. The list needs at least 60 products.
  const level = sample.pick([5, 5, 4.5, 4, 3])
  return {
    id: sample.id,
    userId: sample.person.userId,
    serviceId: products[Math.floor(60 * seededRandom('commented', sample.id) ** 2)]!.id,
    serviceType: 'cp',
    commentNickname: sample.person.nickname,
    commentHeadimg: sample.withProbability(0.5) ? sample.photos('people/buyer')[0]! : 'headimg.png',
    createTime: sample.time(),
    level,
    levelVo: level.toFixed(1),
    comment: sample.pick(commentTexts),
  }
})
