/** Options for how work was done: by hand or by machine. Records store the label. */
export const jobWayOptions = ['人工', '机器'].map((text) => ({ text, value: text }))
