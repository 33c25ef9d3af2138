import type {Business} from '@/store/business';

import type {OrderToPrint} from './printOrder';

export const TextAlignment = {Left: 0, Center: 1, Right: 2} as const;
export type TextAlignment = (typeof TextAlignment)[keyof typeof TextAlignment];

export const TextStyle = {Normal: 0, Bold: 1} as const;
export type TextStyle = (typeof TextStyle)[keyof typeof TextStyle];

/** The width of the paper. For `unknown`, the layout is the one for 80 mm, but with lines that also fit on 58 mm. */
export const PrinterPaper = {'80mm': 0, '58mm': 1, unknown: -1} as const;
export type PrinterPaper = (typeof PrinterPaper)[keyof typeof PrinterPaper];

export const PrinterType = {IMinPrinter: 'IMinPrinter', SunmiPrinter: 'SunmiPrinter'} as const;
export type PrinterType = keyof typeof PrinterType;

/** Why a document is printed: on request of staff, automatically, or after an edit. See `printReasonLine`. */
export const PrintBy = {Manual: 0, Auto: 1, Edit: 2} as const;
export type PrintBy = (typeof PrintBy)[keyof typeof PrintBy];

export const PrinterFontSize = {S72: 72, S55: 55, S48: 48, S32: 32, S28: 28, S25: 25, S24: 24} as const;
export type PrinterFontSize = (typeof PrinterFontSize)[keyof typeof PrinterFontSize];

export const LINE = `${'-'.repeat(31)}\n`;
export const LINE_MANUAL_PRINT = `+${'-'.repeat(29)}+\n`;
export const LINE_END = `${'='.repeat(31)}\n`;

/**
 * The commands of a printer that is built into the terminal. Each command resolves when the printer's service has
 * accepted it, and fails when the service refuses it.
 */
export type IOrderPrinter = {
  readonly printerType: PrinterType;
  readonly fontSize: PrinterFontSize;

  // Whether the customer wants cutlery ("cultery") and condiments.
  printCulteryInclude: () => Promise<void>;
  printCulteryNotInclude: () => Promise<void>;
  printCondimentInclude: () => Promise<void>;
  printCondimentNotInclude: () => Promise<void>;
  /** Prints the text in the font size of the separating lines. */
  printl: (text: string) => Promise<void>;
  printLine: () => Promise<void>;
  printLineManual: () => Promise<void>;
  printLineEnd: () => Promise<void>;
  /** Prints the customer's receipt. */
  printReceiptWithText: (order: OrderToPrint, business: Business, printBy: PrintBy) => Promise<void>;
  /** Prints the kitchen's ticket. */
  printOrderWithText: (order: OrderToPrint, business: Business, printBy: PrintBy) => Promise<void>;
  initPrinter: () => Promise<void>;
  setAlignment: (alignment: TextAlignment) => Promise<void>;
  setFontSize: (size: PrinterFontSize) => Promise<void>;
  setFontStyle: (style: TextStyle) => Promise<void>;
  /** Prints the text without wrapping long lines. */
  printText: (text: string) => Promise<void>;
  /** Prints one line of columns, each with its text, width and alignment. */
  printColumnsText: (
    texts: string[],
    widths: number[],
    alignments: TextAlignment[],
    sizes?: PrinterFontSize[],
  ) => Promise<void>;
  /** `picture`: as Base64. */
  printBitmap: (picture: string, width: number, height: number) => Promise<void>;
  printQR: (data: string, size: number) => Promise<void>;
  printNewLine: (count?: number) => Promise<void>;
  /** The printer collects all further commands, and prints them when the transaction ends. */
  startTransactionPrinting: () => Promise<void>;
  endTransactionPrinting: () => Promise<void>;
  getPrinterPaper: () => PrinterPaper;
};
