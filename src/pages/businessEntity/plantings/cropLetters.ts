/**
 * Returns up to two characters to show for a product without a picture: the first two of its second-level class. A
 * missing one is replaced by the character at the same position in its first-level class.
 */
export function getCropLetters({
  classify1,
  classify2,
}: {
  classify1?: string
  classify2?: string
}) {
  const [first, second] = [[...(classify1 ?? '')], [...(classify2 ?? '')]]
  return [0, 1].map((place) => second[place] ?? first[place] ?? '').join('')
}
