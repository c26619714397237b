import { settings } from '@/settings'

/** Address of one of the platform's fixed pictures, such as "project-plenta/imgs/user/eye.png". */
export const imageAddress = (path: string) => settings.imageHost + path.replace(/^\/+/, '')
