/** Returns the last part of a name such as "一、身份证明、营业执照". */
export const getKindTitle = (name: string | null | undefined) =>
  name?.split('、').at(-1) || (name ?? '')
