/** Path of the platform's picture for users who haven't chosen one. */
export const defaultAvatar = 'project-plenta/imgs/user/avatar.png'

/** Removes "headimg.png", which means that the user has no picture. */
export const toAvatarUrl = (url: string | null | undefined) =>
  url === 'headimg.png' ? undefined : (url ?? undefined)
