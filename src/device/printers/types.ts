// The printers' own modules are closed and linked into builds for their terminals only. These are the calls that the
// app makes; each completes when the printer has taken the command, or at once where the module promises nothing.

type Done = Promise<unknown> | undefined;

/** The printer service of iMin terminals. Alignments are 0 left, 1 centre, 2 right. */
export type IMinService = {
  /** "2.0.0", or an older service that prints by other calls. */
  readonly version?: string;
  /** Set where an older service has a printer. */
  readonly isSpi?: boolean;
  initPrinter: () => Done;
  setAlignment: (alignment: number) => Done;
  setTextSize: (size: number) => Done;
  setTextStyle: (style: number) => Done;
  printText: (text: string, options: IMinText) => Done;
  printTextBitmap: (text: string, options: IMinText) => Done;
  printColumnsText: (columns: IMinColumn[]) => Done;
  printColumnsString: (columns: IMinColumn[]) => Done;
  printSingleBitmap: (dataUrl: string, options: {alignment: number}) => Done;
  setQrCodeSize: (size: number) => Done;
  setQrCodeErrorCorrectionLev: (level: number) => Done;
  printQrCode: (data: string, options: {alignment: number}) => Done;
  printAndLineFeed: () => Done;
  /** Keeps back what follows; with true what was kept back before is dropped. */
  enterPrinterBuffer: (clear: boolean) => Done;
  exitPrinterBuffer: (print: boolean) => Done;
};
export type IMinText = {fontSize: number; alignment: number; wordWrap: boolean};
export type IMinColumn = {text: string; width: number; alignment: number; fontSize: number};

/** The printer service of Sunmi terminals, with the same alignments. */
export type SunmiService = {
  /** The width of the paper: 1 for 58 mm. */
  readonly getPrinterPaper?: number;
  printerInit: () => Done;
  setAlignment: (alignment: number) => Done;
  setFontSize: (size: number) => Done;
  /** Bytes for the printer itself, as Base64. */
  sendRAWData: (bytes: string) => Done;
  printOriginalText: (text: string) => Done;
  printColumnsString: (texts: string[], widths: number[], alignments: number[]) => Done;
  printBitmap: (picture: string, width: number, height: number) => Done;
  printQRCode: (data: string, size: number, errorCorrection: number) => Done;
  printString: (text: string) => Done;
  enterPrinterBuffer: (clear: boolean) => Done;
  exitPrinterBuffer: (print: boolean) => Done;
};

/** Printers on the USB port. */
export type StarService = {
  searchPrinter: (port: 'USB') => Promise<{portName: string}[]>;
  connect: (portName: string, emulation: 'StarGraphic', hasBarcodeReader: boolean) => Done;
  print: (portName: string, emulation: 'StarGraphic', commands: StarCommand[]) => Done;
};
export type StarCommand =
  | {appendBitmap: string; width: number; height: number; alignment: 'Center'}
  | {appendBitmapText: string; fontSize: number}
  | {appendUnitFeed: number}
  | {appendCutPaper: 'FullCutWithFeed'};

/** What a connected Star printer tells of itself: "printerOnline", "printerPaperEmpty" and others. */
export type StarEvent = {dataType?: string};

type Unsubscribe = () => void;

/** Ask for a service at each use: it is undefined on a device without that maker's module. */
export type Printers = {
  readonly imin: IMinService | undefined;
  readonly sunmi: SunmiService | undefined;
  readonly star: StarService | undefined;
  /** The Sunmi service tells once, soon after the app has started, whether the terminal has a printer. */
  onSunmiPresence: (listener: (hasPrinter: boolean) => void) => Unsubscribe;
  onStarEvent: (listener: (event: StarEvent) => void) => Unsubscribe;
};
