// The printers' native modules are closed source, and linked only into builds for their terminals. The types below list
// only the calls that the app makes. If a call returns a promise, it resolves when the printer has accepted the
// command.

type MaybePromise = Promise<unknown> | undefined;

/** The printer service of iMin terminals. Alignments are 0 left, 1 centre, 2 right. */
export type IMinService = {
  /** "2.0.0" for the current service. Only older services print by `printText` and `printColumnsText`. */
  readonly version?: string;
  /** True if an older service has a printer. */
  readonly isSpi?: boolean;
  initPrinter: () => MaybePromise;
  setAlignment: (alignment: number) => MaybePromise;
  setTextSize: (size: number) => MaybePromise;
  setTextStyle: (style: number) => MaybePromise;
  printText: (text: string, options: IMinText) => MaybePromise;
  printTextBitmap: (text: string, options: IMinText) => MaybePromise;
  printColumnsText: (columns: IMinColumn[]) => MaybePromise;
  printColumnsString: (columns: IMinColumn[]) => MaybePromise;
  printSingleBitmap: (dataUrl: string, options: {alignment: number}) => MaybePromise;
  setQrCodeSize: (size: number) => MaybePromise;
  setQrCodeErrorCorrectionLev: (level: number) => MaybePromise;
  printQrCode: (data: string, options: {alignment: number}) => MaybePromise;
  printAndLineFeed: () => MaybePromise;
  /**
   * Collects the following commands instead of printing them. `clear`: first drops commands that were collected before.
   */
  enterPrinterBuffer: (clear: boolean) => MaybePromise;
  exitPrinterBuffer: (print: boolean) => MaybePromise;
};
export type IMinText = {fontSize: number; alignment: number; wordWrap: boolean};
export type IMinColumn = {text: string; width: number; alignment: number; fontSize: number};

/** The printer service of Sunmi terminals. Alignments are the same as for iMin. */
export type SunmiService = {
  /** A constant, despite its name: 1 if the paper is 58 mm wide. */
  readonly getPrinterPaper?: number;
  printerInit: () => MaybePromise;
  setAlignment: (alignment: number) => MaybePromise;
  setFontSize: (size: number) => MaybePromise;
  /** Sends raw commands to the printer, in Base64. */
  sendRAWData: (bytes: string) => MaybePromise;
  printOriginalText: (text: string) => MaybePromise;
  printColumnsString: (texts: string[], widths: number[], alignments: number[]) => MaybePromise;
  printBitmap: (picture: string, width: number, height: number) => MaybePromise;
  printQRCode: (data: string, size: number, errorCorrection: number) => MaybePromise;
  /** The app only prints line breaks by this call. */
  printString: (text: string) => MaybePromise;
  enterPrinterBuffer: (clear: boolean) => MaybePromise;
  exitPrinterBuffer: (print: boolean) => MaybePromise;
};

/** The service for Star printers on the USB port. */
export type StarService = {
  searchPrinter: (port: 'USB') => Promise<{portName: string}[]>;
  connect: (portName: string, emulation: 'StarGraphic', hasBarcodeReader: boolean) => MaybePromise;
  print: (portName: string, emulation: 'StarGraphic', commands: StarCommand[]) => MaybePromise;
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
