/** Returns the URL of a video's first frame, which the platform's storage creates as a picture. */
export const stillOf = (film: string) => film && `${film}?x-oss-process=video/snapshot,t_0,f_jpg`
