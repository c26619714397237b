/**
 * Message that a feature is still in development.
 */
export const underDevelopmentText = '正在开发中，请勿点击！'
