/** Stands as the source of what the platform wrote itself. */
export const companyName = 'Korvath集团'
