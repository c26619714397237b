/** Path of the platform's picture for users who haven't chosen one. */
export const defaultAvatar = 'project-plenta/imgs/user/avatar.png'
