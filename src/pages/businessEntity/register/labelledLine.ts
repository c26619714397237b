/** One line of a record's card, such as ["联系人:", "谷立秋"]. */
export type Line = [label: string, value: string | number | null | undefined]
