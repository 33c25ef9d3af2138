import qrcode from 'qrcode-generator';

import type {SunmiService} from '../types';
import {Layout} from './Layout';
import {DEFAULT_FONT_SIZE, widthOf} from './letters';

/** The printable width of each paper in dots. A millimetre has 8 dots. */
export const DOTS = {'58mm': 384, '80mm': 576} as const;
export type PaperWidth = keyof typeof DOTS;

type Size = {width: number; height: number};
export type Piece = Size &
  (
    | {kind: 'text'; text: string; fontSize: number; isBold: boolean}
    /** `picture`: Base64. */
    | {kind: 'picture'; picture: string}
    /** `modules`: the rows of the code's squares, true for the dark ones. */
    | {kind: 'qr'; data: string; modules: boolean[][]}
  );

/** `left`: dots between the paper's left edge and the piece. */
export type PlacedPiece = Piece & {left: number};
export type PaperLine = {height: number; pieces: PlacedPiece[]};

/** The result of a print job. */
export type Paper = {width: number; lines: PaperLine[]};

function encodeQr(data: string): boolean[][] {
  const code = qrcode(0, 'M');
  code.addData(data);
  code.make();
  const places = Array.from({length: code.getModuleCount()}, (_, index) => index);
  return places.map(row => places.map(column => code.isDark(row, column)));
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
    printOriginalText: async text => layout.addText(text),
    printString: async text => layout.addText(text),
    printColumnsString: async (texts, widths, alignments) => layout.addColumns(texts, widths, alignments),
    printBitmap: async (picture, width, height) => layout.addPiece({kind: 'picture', picture, width, height}),
    printQRCode: async (data, size) => {
      const modules = encodeQr(data);
      const side = modules.length * size;
      layout.addPiece({kind: 'qr', data, modules, width: side, height: side});
    },
    enterPrinterBuffer: async clear => {
      if (clear) layout = new Layout(DOTS[paperWidth]);
    },
    exitPrinterBuffer: async print => {
      // Without an unfinished line: printers print a line only once it is complete.
      if (print) onPaper({width: layout.width, lines: layout.lines});
      layout = new Layout(DOTS[paperWidth]);
    },
  };
}

/** The width of a Latin letter in the default size. `paperAsText` shows it as one character. */
const COLUMN_DOTS = DEFAULT_FONT_SIZE / 2;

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
