/** The platform's storage makes a picture of a film's first moment. */
export const stillOf = (film: string) => film && `${film}?x-oss-process=video/snapshot,t_0,f_jpg`
