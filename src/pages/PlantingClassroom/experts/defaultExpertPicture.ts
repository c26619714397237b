/** Path of the picture shown for experts without their own. */
export const defaultExpertPicture = 'project-plenta/imgs/classroom/expert.png'
