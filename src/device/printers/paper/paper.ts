import qrcode from 'qrcode-generator';

import type {SunmiService} from '../types';

/** The printable width of each paper in dots. A millimetre has 8 dots. */
export const DOTS = {'58mm': 384, '80mm': 576} as const;
export type PaperWidth = keyof typeof DOTS;

type Size = {width: number; height: number};
type Piece = Size &
  (
    | {kind: 'text'; text: string; fontSize: number; isBold: boolean}
    /** `picture`: Base64. */
    | {kind: 'picture'; picture: string}
    /** `modules`: the rows of the code's squares, true for the dark ones. */
    | {kind: 'qr'; data: string; modules: boolean[][]}
  );

/** `left`: dots between the paper's left edge and the piece. */
export type PlacedPiece = Piece & {left: number};
type PaperLine = {height: number; pieces: PlacedPiece[]};

/** The result of a print job. */
export type Paper = {width: number; lines: PaperLine[]};

const LEFT = 0;
const CENTRE = 1;

const DEFAULT_FONT_SIZE = 24;
/** The width of a Latin letter in the default size, and of a column in `paperAsText`. */
const COLUMN_DOTS = DEFAULT_FONT_SIZE / 2;

// Matches a letter with the marks above and below it. A Thai "ำ" is drawn together with the letter before it.
const LETTERS = /\P{M}\p{M}*ำ?/gu;
const IDEOGRAPH = /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Hangul}\p{Emoji_Presentation}]/u;

export const lettersOf = (text: string): string[] => text.match(LETTERS) ?? [];

/** Letters are half as wide as they are high. Ideographs, emoji and letters with a Thai "ำ" take double the width. */
export const letterWidth = (letter: string, fontSize: number): number =>
  IDEOGRAPH.test(letter) || /.ำ$/u.test(letter) ? fontSize : fontSize / 2;

const widthOf = (text: string, fontSize: number) =>
  lettersOf(text).reduce((sum, letter) => sum + letterWidth(letter, fontSize), 0);

const heightOf = (fontSize: number) => Math.round(fontSize * 1.4);

function wrap(text: string, fontSize: number, width: number): string[] {
  const lines = [''];
  for (const letter of lettersOf(text)) {
    const last = lines.length - 1;
    if (widthOf(lines[last] + letter, fontSize) > width) lines.push(letter);
    else lines[last] += letter;
  }
  return lines;
}

function indent(alignment: number, freeWidth: number): number {
  if (alignment === LEFT) return 0;
  return Math.floor(alignment === CENTRE ? freeWidth / 2 : freeWidth);
}

function encodeQr(data: string): boolean[][] {
  const code = qrcode(0, 'M');
  code.addData(data);
  code.make();
  const places = Array.from({length: code.getModuleCount()}, (_, index) => index);
  return places.map(row => places.map(column => code.isDark(row, column)));
}

/** Arranges the printer's texts, pictures and QR codes in lines. */
class Layout {
  lines: PaperLine[] = [];
  alignment = LEFT;
  fontSize = DEFAULT_FONT_SIZE;
  isBold = false;
  /** The pieces of the line that isn't complete yet. */
  private currentLine: Piece[] = [];
  /** The alignment at the line's first piece. */
  private lineAlignment = LEFT;

  constructor(readonly width: number) {}

  write(text: string) {
    for (const [index, part] of text.split('\n').entries()) {
      if (index > 0) this.endLine();
      if (part) this.writeInLine(part);
    }
  }

  add(piece: Piece) {
    if (this.currentLine.length > 0 && piece.width > this.freeWidth()) this.endLine();
    if (this.currentLine.length === 0) this.lineAlignment = this.alignment;
    this.currentLine.push(piece);
  }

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

  endLine() {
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

  private writeInLine(text: string) {
    for (const line of wrap(text, this.fontSize, this.width)) this.add(this.textPiece(line));
  }
}

/** Creates a Sunmi printer service that passes each paper to `onPaper` instead of printing it. */
export function createPaperPrinter(paperWidth: PaperWidth, onPaper: (paper: Paper) => void): SunmiService {
  let layout = new Layout(DOTS[paperWidth]);
  return {
    getPrinterPaper: paperWidth === '58mm' ? 1 : 0,
    printerInit: async () => {
      layout = new Layout(DOTS[paperWidth]);
    },
    setAlignment: async alignment => {
      layout.alignment = alignment;
    },
    setFontSize: async size => {
      layout.fontSize = size;
    },
    sendRAWData: async bytes => {
      // ESC "E" turns bold text on or off. The app sends no other command.
      const command = atob(bytes);
      if (command.startsWith('\x1bE')) layout.isBold = command.endsWith('\x01');
    },
    printOriginalText: async text => layout.write(text),
    printString: async text => layout.write(text),
    printColumnsString: async (texts, widths, alignments) => layout.addColumns(texts, widths, alignments),
    printBitmap: async (picture, width, height) => layout.add({kind: 'picture', picture, width, height}),
    printQRCode: async (data, size) => {
      const modules = encodeQr(data);
      const side = modules.length * size;
      layout.add({kind: 'qr', data, modules, width: side, height: side});
    },
    enterPrinterBuffer: async clear => {
      if (clear) layout = new Layout(DOTS[paperWidth]);
    },
    exitPrinterBuffer: async print => {
      if (print) onPaper({width: layout.width, lines: layout.lines});
      layout = new Layout(DOTS[paperWidth]);
    },
  };
}

/** Returns the paper as plain text, for screen readers and tests. */
export function paperAsText({lines}: Paper, nameOf: (picture: string) => string = () => 'picture'): string {
  const pieceAsText = (piece: Piece) => {
    if (piece.kind === 'text') return piece.text;
    return piece.kind === 'qr' ? `[QR ${piece.data}]` : `[${nameOf(piece.picture)}]`;
  };
  const columnsOf = (text: string) => widthOf(text, DEFAULT_FONT_SIZE) / COLUMN_DOTS;
  const lineAsText = ({pieces}: PaperLine) => {
    let line = '';
    for (const piece of pieces) {
      const missingColumns = Math.round(piece.left / COLUMN_DOTS) - columnsOf(line);
      line += ' '.repeat(Math.max(0, missingColumns)) + pieceAsText(piece);
    }
    return line.trimEnd();
  };
  return lines.map(lineAsText).join('\n');
}
