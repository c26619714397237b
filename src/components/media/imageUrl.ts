import { settings } from '@/settings'

/** Returns the URL of one of the platform's own pictures. Its `path` is like "project-plenta/imgs/user/eye.png". */
export const imageUrl = (path: string) => settings.imageHost + path.replace(/^\/+/, '')
