export const reactionTexts = { collect: '收藏', like: '点赞', comment: '评论' }
