/** Whether the text is a Chinese mobile number, with or without the country code. */
export const isMobileNumber = (text: string) => /^(?:(?:\+|00)86)?1[3-9]\d{9}$/.test(text)
export const nameLengthError = '姓名长度在2到4个字符'
