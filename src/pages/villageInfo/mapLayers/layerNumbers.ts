/** The layers of a village's map, by the numbers that links to it carry as `picType`. */
export const layerNumbers = { sights: 1, assets: 2, plans: 3, listings: 4, homestays: 5 } as const
