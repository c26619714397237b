/**
 * Messages for a lost response. Comments on snapshots appear only after approval, so the user can't check whether one
 * was stored.
 */
export const lostSnapshotComment = {
  unknownText: '评论可能已经发送成功，审核通过后会展示。',
  inputKeptText: '内容还在，不确定时可以再发送一次。',
}
