import { addResourceRoutes } from '../core/addResourceRoutes'
import type { Feature } from '../core/platform'
import { RequestError } from '../core/reply'
import { type ProductComment, productComments } from '../data/productCommentsSamples'

/** Serves comments on products, with star ratings. */
export const addProductCommentRoutes: Feature = (platform) => {
  addResourceRoutes<ProductComment>(platform, {
    rows: productComments,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    serverFields: ({ nickname, headImg }) => ({
      commentNickname: nickname,
      commentHeadimg: headImg,
    }),
    convertInput({ serviceId = '', serviceType = '', comment = '', level }) {
      const stars = Number(level)
      if (!comment.trim()) throw new RequestError('评论内容不能为空')
      if (!(stars > 0 && stars <= 5)) throw new RequestError('请选择评分')
      return { serviceId, serviceType, comment, level: stars, levelVo: stars.toFixed(1) }
    },
    list: {
      path: '/portal/api/tJyztComment/getJyztCommentList',
      exactFilters: ['serviceId', 'serviceType'],
    },
    add: '/portal/api/tJyztComment/addComment',
  })
}
