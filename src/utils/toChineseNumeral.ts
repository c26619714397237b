const digits = [...'零一二三四五六七八九']

/** Writes a number from 1 to 99 in Chinese characters: 一, 十, 十二, 二十一. */
export function toChineseNumeral(number: number) {
  const tens = Math.floor(number / 10)
  const ones = number % 10
  const ten = tens ? `${tens > 1 ? digits[tens] : ''}十` : ''
  return ten + (ones || !tens ? digits[ones] : '')
}
