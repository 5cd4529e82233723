/** A picture or icon: the content of its svg element, and the size of its view box. */
export type Shape = { width?: number; height?: number; body: string };

export const svgOf = ({ width = 32, height = 32, body }: Shape) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${body}</svg>`;
