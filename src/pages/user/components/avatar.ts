import { imageAddress } from '@/components/imageAddress'

/** Stands for people who have chosen no picture. */
export const defaultAvatar = imageAddress('project-plenta/imgs/user/avatar.png')
