import {DEFAULT_FONT_SIZE, heightOf, widthOf, wrap} from './letters';
import type {PaperLine, Piece} from './paper';

const LEFT = 0;
const CENTRE = 1;

function indent(alignment: number, freeWidth: number): number {
  if (alignment === LEFT) return 0;
  return Math.floor(alignment === CENTRE ? freeWidth / 2 : freeWidth);
}

/** Arranges the texts, pictures and QR codes of a print job in lines. */
export class Layout {
  lines: PaperLine[] = [];
  alignment = LEFT;
  fontSize = DEFAULT_FONT_SIZE;
  isBold = false;
  /** The pieces of the line that isn't complete yet. */
  private currentLine: Piece[] = [];
  /** The alignment at the line's first piece. */
  private lineAlignment = LEFT;

  constructor(readonly width: number) {}

  /** Wraps the text if it is too long for a line. Each "\n" in it ends the line. */
  addText(text: string) {
    for (const [index, part] of text.split('\n').entries()) {
      if (index > 0) this.endLine();
      const lines = part ? wrap(part, this.fontSize, this.width) : [];
      for (const line of lines) this.addPiece(this.textPiece(line));
    }
  }

  /** Adds the piece to the current line, or to a new line if it doesn't fit. */
  addPiece(piece: Piece) {
    if (this.currentLine.length > 0 && piece.width > this.freeWidth()) this.endLine();
    if (this.currentLine.length === 0) this.lineAlignment = this.alignment;
    this.currentLine.push(piece);
  }

  /** Adds the texts beside each other, below the current line. `shares`: the relative widths of the columns. */
  addColumns(texts: string[], shares: number[], alignments: number[]) {
    if (this.currentLine.length > 0) this.endLine();
    const total = shares.reduce((sum, share) => sum + share, 0);
    const widths = shares.map(share => Math.floor((this.width * share) / total));
    const cells = texts.map((text, index) => wrap(text, this.fontSize, widths[index] ?? 0));
    for (let row = 0; row < Math.max(...cells.map(cell => cell.length)); row++) {
      let start = 0;
      const pieces = cells.flatMap((cell, column) => {
        const piece = this.textPiece(cell[row] ?? '');
        const width = widths[column] ?? 0;
        const left = start + indent(alignments[column] ?? LEFT, width - piece.width);
        start += width;
        return piece.width > 0 ? [{...piece, left}] : [];
      });
      this.lines.push({height: heightOf(this.fontSize), pieces});
    }
  }

  private endLine() {
    let left = indent(this.lineAlignment, this.freeWidth());
    const pieces = this.currentLine.map(piece => {
      const placed = {...piece, left};
      left += piece.width;
      return placed;
    });
    this.lines.push({height: Math.max(...pieces.map(piece => piece.height), heightOf(this.fontSize)), pieces});
    this.currentLine = [];
  }

  private freeWidth = () => this.width - this.currentLine.reduce((sum, piece) => sum + piece.width, 0);

  private textPiece = (text: string): Piece => {
    const {fontSize, isBold} = this;
    return {kind: 'text', text, fontSize, isBold, width: widthOf(text, fontSize), height: heightOf(fontSize)};
  };
}
