// The printers' native modules are closed source, and linked only into builds for their terminals. The types below list
// only the calls that the app makes. If a call returns a promise, it resolves when the printer has accepted the
// command.

type Done = Promise<unknown> | undefined;

/** The printer service of iMin terminals. Alignments are 0 left, 1 centre, 2 right. */
export type IMinService = {
  /** "2.0.0" for the current service. Older services print by other calls. */
  readonly version?: string;
  /** True if an older service has a printer. */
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
  /**
   * Collects the following commands instead of printing them. `clear`: first drops commands that were collected before.
   */
  enterPrinterBuffer: (clear: boolean) => Done;
  exitPrinterBuffer: (print: boolean) => Done;
};
export type IMinText = {fontSize: number; alignment: number; wordWrap: boolean};
export type IMinColumn = {text: string; width: number; alignment: number; fontSize: number};

/** The printer service of Sunmi terminals. Alignments are the same as for iMin. */
export type SunmiService = {
  /** The paper's width: 1 for 58 mm. */
  readonly getPrinterPaper?: number;
  printerInit: () => Done;
  setAlignment: (alignment: number) => Done;
  setFontSize: (size: number) => Done;
  /** Sends raw commands to the printer, in Base64. */
  sendRAWData: (bytes: string) => Done;
  printOriginalText: (text: string) => Done;
  printColumnsString: (texts: string[], widths: number[], alignments: number[]) => Done;
  printBitmap: (picture: string, width: number, height: number) => Done;
  printQRCode: (data: string, size: number, errorCorrection: number) => Done;
  printString: (text: string) => Done;
  enterPrinterBuffer: (clear: boolean) => Done;
  exitPrinterBuffer: (print: boolean) => Done;
};

/** The service for Star printers on the USB port. */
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

/** An event of a connected Star printer: "printerOnline", "printerPaperEmpty" and others. */
export type StarEvent = {dataType?: string};

type Unsubscribe = () => void;

/**
 * The printers' services. A service is undefined if the build doesn't contain the printer's native module. Don't store
 * a service: its module may be missing at first, and exist later.
 */
export type Printers = {
  readonly imin: IMinService | undefined;
  readonly sunmi: SunmiService | undefined;
  readonly star: StarService | undefined;
  /** Calls the listener once, soon after the app's start. `hasPrinter`: whether the terminal has a Sunmi printer. */
  onSunmiPresence: (listener: (hasPrinter: boolean) => void) => Unsubscribe;
  onStarEvent: (listener: (event: StarEvent) => void) => Unsubscribe;
};
