/**
 * Tells users that a feature is still in development.
 */
export const notOpenYet = '正在开发中，请勿点击！'
