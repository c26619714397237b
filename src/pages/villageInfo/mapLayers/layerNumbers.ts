/** Numbers of the layers on a village's map. Links to the map contain them as the parameter `picType`. */
export const layerNumbers = { sights: 1, assets: 2, plans: 3, listings: 4, homestays: 5 } as const
