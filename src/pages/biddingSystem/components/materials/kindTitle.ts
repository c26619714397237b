/** "一、身份证明、营业执照" is known by its last part. */
export const kindTitle = (name = '') => name.split('、').at(-1) || name
