/** Path of the platform's picture for people who have chosen none. */
export const defaultAvatar = 'project-plenta/imgs/user/avatar.png'
