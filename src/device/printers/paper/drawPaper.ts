/*
 * Renders a paper on a canvas, line by line from top to bottom. `drawPaper` loads the font, sizes
 * the canvas, then passes each piece to the function that draws its kind; they share one pen.
 * Pieces stand on the lower edge of their line, so a text beside a high picture ends level with
 * the picture's bottom.
 */
import font from '../../../../assets/font.json';
import {lettersOf, letterWidth, SPACE_BELOW_BASELINE} from './letters';
import type {Paper, PlacedPiece} from './paper';

type Pen = CanvasRenderingContext2D;

const MARGIN = 24;
const SHARPNESS = 2;

async function loadPicture(base64: string): Promise<HTMLImageElement | undefined> {
  const image = new Image();
  // Pictures of other types work, too: browsers detect the type from the bytes.
  image.src = `data:image/png;base64,${base64}`;
  try {
    await image.decode();
    return image;
  } catch {
    // A picture that can't be decoded leaves its space blank, and the rest of the paper is still
    // drawn.
    return undefined;
  }
}

function drawText(pen: Pen, {text, fontSize, isBold}: PlacedPiece & {kind: 'text'}, left: number, bottom: number) {
  pen.font = `${isBold ? 'bold' : 'normal'} ${fontSize}px ${font.family}`;
  pen.textAlign = 'center';
  const baseline = bottom - fontSize * SPACE_BELOW_BASELINE;
  let letterLeft = left;
  for (const letter of lettersOf(text)) {
    const width = letterWidth(letter, fontSize);
    // Centres each letter in the cell that the layout reckoned with. The last argument squeezes
    // wider glyphs, so that columns stay aligned in any font.
    pen.fillText(letter, letterLeft + width / 2, baseline, width);
    letterLeft += width;
  }
}

async function drawPicture(
  pen: Pen,
  {picture, width, height}: PlacedPiece & {kind: 'picture'},
  left: number,
  top: number,
) {
  const image = await loadPicture(picture);
  if (!image) return;
  pen.save();
  // A receipt printer prints black dots only. The contrast imitates this.
  pen.filter = 'grayscale(1) contrast(4)';
  pen.drawImage(image, left, top, width, height);
  pen.restore();
}

function drawQr(pen: Pen, {modules, width}: PlacedPiece & {kind: 'qr'}, left: number, top: number) {
  const side = width / modules.length;
  for (const [row, cells] of modules.entries()) {
    for (const [column, isDark] of cells.entries()) {
      if (isDark) pen.fillRect(left + column * side, top + row * side, side, side);
    }
  }
}

/** Draws the paper as the printer would print it. */
export async function drawPaper({width, lines}: Paper): Promise<HTMLCanvasElement> {
  // A canvas doesn't wait for web fonts: without this, the first paper could appear in a fallback
  // font.
  await Promise.all(['normal', 'bold'].map(weight => document.fonts.load(`${weight} 24px ${font.family}`)));
  const height = lines.reduce((sum, line) => sum + line.height, 0);
  const canvas = document.createElement('canvas');
  // For 384 dots, the canvas has (384 + 48) * 2 = 864 pixels in width, shown as 432 CSS pixels.
  canvas.width = (width + 2 * MARGIN) * SHARPNESS;
  canvas.height = (height + 2 * MARGIN) * SHARPNESS;
  canvas.style.width = `${width + 2 * MARGIN}px`;

  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('This browser draws no pictures');
  pen.scale(SHARPNESS, SHARPNESS);
  pen.fillStyle = '#fff';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.fillStyle = '#111';

  let bottom = MARGIN;
  for (const line of lines) {
    bottom += line.height;
    for (const piece of line.pieces) {
      const left = MARGIN + piece.left;
      const top = bottom - piece.height;
      // Waiting for each picture ensures that the canvas is complete when it is returned.
      if (piece.kind === 'text') drawText(pen, piece, left, bottom);
      else if (piece.kind === 'qr') drawQr(pen, piece, left, top);
      else await drawPicture(pen, piece, left, top);
    }
  }
  return canvas;
}
