/* Colours for places where CSS variables don't work, such as canvases, charts and map shapes. */

export const pureBlack = '#000'
export const pureWhite = '#fff'

/** Default colour of plots on a map. */
export const plotFill = '#F3AC87'

/** Plots that can be chosen for a subsidy declaration. The map's legend calls them orange. */
export const freePlotFill = '#FF9A2E'

/** Plots that can't be chosen, because they already belong to a subsidy declaration. */
export const takenPlotFill = '#3C9CFF'

/** Dark stroke for outlines on a map. */
export const outlineEdge = '#34429B'

/** Colours of the layers on a village's map. The kinds within a layer may have their own colours. */
export const layerColours = {
  sights: '#37AC54',
  assets: '#0B71BC',
  plans: '#BEA01A',
  listings: '#CA171D',
  homestays: '#67B2FF',
}

/** Colours of the ring chart with a farm's expenses and sales. */
export const ringColours = { expenses: '#6B74FB', sales: '#57D868', nothing: '#eee' }

/** Colours of the poster that shares a harvest. */
export const posterColours = {
  letters: '#4DD86E',
  text: '#222',
  hint: '#999',
  dashes: '#E3DDDD',
  frame: '#EFEFEF',
}

/** Colours written into the HTML of articles, because other programs display them, too. */
export const articleColours = { redText: '#F92672', greenGround: '#00ff00', tableLine: '#e0e0e0' }
