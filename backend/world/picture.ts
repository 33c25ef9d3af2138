/** A small drawn picture that needs no file and no network. */
export function picture(sign: string, colour = '#f4e3c1') {
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240"><rect width="240" height="240" fill="${colour}"/>` +
    `<text x="120" y="120" font-size="130" text-anchor="middle" dominant-baseline="central">${sign}</text></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

export interface Picture {
  id: string;
  largeUrl: string;
  smallUrl: string;
  thumbnailUrl: string;
  thumbUrl: string;
  contentUrl: string;
  description: string;
  width: number;
  height: number;
}

export const pictureOf = (id: string, url: string): Picture => ({
  id,
  largeUrl: url,
  smallUrl: url,
  thumbnailUrl: url,
  thumbUrl: url,
  contentUrl: url,
  description: '',
  width: 240,
  height: 240,
});
