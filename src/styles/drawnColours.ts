/** Canvases, charts and map shapes can't read CSS variables, so their colours are defined here. */

export const pureBlack = '#000'
export const pureWhite = '#fff'

/** Plots on a map that can be chosen. */
export const plotFill = '#F3AC87'

/** Free plots on the satellite map; orange, as its legend says. */
export const freePlotFill = '#FF9A2E'

/** Plots that can't be chosen, because they belong to a declaration already. */
export const takenPlotFill = '#3C9CFF'

/** Stroke of outlines on a map. */
export const outlineEdge = '#34429B'

/** Colours of the layers on a village's map. The kinds of a layer may have their own. */
export const layerColours = {
  sights: '#37AC54',
  assets: '#0B71BC',
  plans: '#BEA01A',
  listings: '#CA171D',
  homestays: '#67B2FF',
}

/** Ring chart of a farm's expenses and sales. */
export const ringColours = { spent: '#6B74FB', earned: '#57D868', nothing: '#eee' }

/** Poster to share a harvest. */
export const posterColours = {
  letters: '#4DD86E',
  text: '#222',
  hint: '#999',
  dashes: '#E3DDDD',
  frame: '#EFEFEF',
}

/** Written into articles, which other programs display too. */
export const articleColours = { redText: '#F92672', greenGround: '#00ff00', tableLine: '#e0e0e0' }
