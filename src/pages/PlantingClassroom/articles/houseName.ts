/** Stands as the source of what the platform wrote itself. */
export const houseName = 'Korvath集团'
