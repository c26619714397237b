const svg = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${drawing}</svg>`

const hills = (top: number, colours: string[]) =>
  colours
    .map((colour, index) => {
      const y = top + index * 34
      return `<path d="M0 ${y}q78-44 155-14t155-20v600H0Z" fill="${colour}"/>`
    })
    .join('')

const sun = '<circle cx="268" cy="44" r="24" fill="#FFF6D6"/>'
const words = (text: string, y: number, size: number) =>
  `<text x="155" y="${y}" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="${size}" fill="#0B5D2A">${text}</text>`

/** What a harvest's page and its poster are drawn on, by the names that the app asks for. */
export const posterPictures = {
  'trace_source.png': svg(
    310,
    180,
    `<rect width="310" height="180" fill="#D6F5DE"/>${sun}${hills(104, ['#B5E8C1', '#94DBA6'])}`,
  ),
  'poster_bg.png': svg(
    310,
    536,
    `<rect width="310" height="536" fill="#DDF6E3"/>${sun}
     ${words('一物一码', 96, 34)}${words('从田间到餐桌，每一步都看得见', 126, 14)}
     ${hills(196, ['#B5E8C1', '#8FD9A2', '#5FC47C', '#37AE5B'])}`,
  ),
  'con_box_bg.png': svg(268, 275, '<rect width="268" height="275" fill="#fff"/>'),
  'title_bg.png': svg(130, 22, '<rect width="130" height="22" rx="11" fill="#1F9D48"/>'),
}
