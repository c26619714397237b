/** "一、身份证明、营业执照" is known by its last part. */
export const kindTitle = (name: string | null | undefined) =>
  name?.split('、').at(-1) || (name ?? '')
