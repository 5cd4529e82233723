/** A picture or an icon: what stands inside its svg element, and how large it was drawn. */
export type Shape = { width?: number; height?: number; body: string };

export const svgOf = ({ width = 32, height = 32, body }: Shape) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${body}</svg>`;
