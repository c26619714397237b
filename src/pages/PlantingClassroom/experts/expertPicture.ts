/** Path of the picture for experts without one. */
export const expertPicture = 'project-plenta/imgs/classroom/expert.png'
