/** Returns the URL of a video's first frame, which the platform's storage creates as a picture. */
export const videoPosterOf = (videoUrl: string) =>
  videoUrl && `${videoUrl}?x-oss-process=video/snapshot,t_0,f_jpg`
