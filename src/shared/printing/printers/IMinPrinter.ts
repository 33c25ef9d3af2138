import {printers} from '@/device/printers';
import type {IMinService} from '@/device/printers/types';
import type {Business} from '@/store/business';
import {printReceiptWithText} from '../layouts/customerReceipt';
import {printOrderWithText} from '../layouts/kitchenTicket';
import {
  type IOrderPrinter,
  type PrintBy,
  PrinterFontSize,
  PrinterPaper,
  PrinterType,
  TextAlignment,
  type TextStyle,
} from '../orderPrinter';
import {pictureOf} from '../pictures';
import type {PrintOrder} from '../printOrder';
import {completed} from './completed';
import {isIMin, isSDKV2} from './presence';

/** Error correction "M" of QR codes. */
const QR_LEVEL_M = 49;

function service(): IMinService {
  if (!printers.imin) throw new Error('This device has no iMin printer');
  return printers.imin;
}

/** The printer built into iMin terminals. */
export class IMinPrinter implements IOrderPrinter {
  readonly printerType = PrinterType.IMinPrinter;
  fontSize: PrinterFontSize = PrinterFontSize.S24;
  alignment: TextAlignment = TextAlignment.Left;
  /** The service may still keep back what a broken-off job left, also one of an app that was ended meanwhile. */
  private hasLeftovers = true;

  static isIMin = isIMin;

  isSDKV2 = isSDKV2;

  printCulteryInclude = () => this.printBitmap(pictureOf('CULTERY_FULL'), 150, 20);
  printCulteryNotInclude = () => this.printBitmap(pictureOf('ECO_FULL'), 125, 30);
  printCondimentInclude = () => this.printBitmap(pictureOf('CONDIMENT_FULL'), 150, 150);
  printCondimentNotInclude = () => this.printBitmap(pictureOf('NO_CONDIMENT_FULL'), 150, 150);

  async printl(text: string) {
    const {fontSize} = this;
    await this.setFontSize(PrinterFontSize.S28);
    await this.printText(text);
    await this.setFontSize(fontSize);
  }

  // Older services print on in the same line until the text breaks it.
  printLine = () => this.printCentred(`${'-'.repeat(41)}\n`);
  printLineManual = () => this.printCentred(`+${'-'.repeat(38)}+\n`);
  printLineEnd = () => this.printl(`${'='.repeat(25)}\n`);

  printReceiptWithText = (order: PrintOrder, business: Business, printBy: PrintBy) =>
    printReceiptWithText(order, business, printBy, this);
  printOrderWithText = (order: PrintOrder, business: Business, printBy: PrintBy) =>
    printOrderWithText(order, business, printBy, this);

  async initPrinter() {
    await completed(service().initPrinter());
  }

  async setAlignment(alignment: TextAlignment) {
    this.alignment = alignment;
    await completed(service().setAlignment(alignment));
  }

  async setFontSize(size: PrinterFontSize) {
    this.fontSize = size;
    await completed(service().setTextSize(size));
  }

  async setFontStyle(style: TextStyle) {
    await completed(service().setTextStyle(style));
  }

  async printText(text: string) {
    const options = {fontSize: this.fontSize, alignment: this.alignment, wordWrap: false};
    // The newer service draws each text as a picture, which ends its line by itself.
    if (isSDKV2()) await completed(service().printTextBitmap(text.trimEnd(), options));
    else await completed(service().printText(text, options));
  }

  async printColumnsText(
    texts: string[],
    widths: number[],
    alignments: TextAlignment[],
    sizes: PrinterFontSize[] = [],
  ) {
    const columns = texts.map((text, index) => ({
      text,
      width: widths[index] ?? 0,
      alignment: alignments[index] ?? TextAlignment.Left,
      fontSize: sizes[index] ?? this.fontSize,
    }));
    if (isSDKV2()) await completed(service().printColumnsString(columns));
    else await completed(service().printColumnsText(columns));
  }

  /** Prints a picture in its own size. */
  async printBitmap(picture: string, _width: number, _height: number) {
    await completed(service().printSingleBitmap(`data:image/png;base64,${picture}`, {alignment: this.alignment}));
  }

  async printQR(data: string, size: number) {
    await completed(service().setQrCodeSize(size));
    await completed(service().setQrCodeErrorCorrectionLev(QR_LEVEL_M));
    await completed(service().printQrCode(data, {alignment: this.alignment}));
  }

  async printNewLine(count = 1) {
    for (let line = 0; line < count; line++) await completed(service().printAndLineFeed());
  }

  async startTransactionPrinting() {
    // They must not come out on the next order's ticket.
    const clear = this.hasLeftovers;
    this.hasLeftovers = true;
    await completed(service().enterPrinterBuffer(clear));
  }

  async endTransactionPrinting() {
    await completed(service().exitPrinterBuffer(true));
    this.hasLeftovers = false;
  }

  getPrinterPaper = () => PrinterPaper['58mm'];

  private async printCentred(rule: string) {
    const {alignment} = this;
    this.alignment = TextAlignment.Center;
    try {
      await this.printl(rule);
    } finally {
      this.alignment = alignment;
    }
  }
}
