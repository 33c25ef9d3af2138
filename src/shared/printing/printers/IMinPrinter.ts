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
import type {OrderToPrint} from '../printOrder';
import {isIMin, isIMinSdkV2} from './presence';
import {withPrinterTimeout} from './printerTimeout';

/** Error correction "M" of QR codes. */
const QR_LEVEL_M = 49;

function service(): IMinService {
  if (!printers.imin) throw new Error('This device has no iMin printer');
  return printers.imin;
}

export class IMinPrinter implements IOrderPrinter {
  readonly printerType = PrinterType.IMinPrinter;
  fontSize: PrinterFontSize = PrinterFontSize.S24;
  alignment: TextAlignment = TextAlignment.Left;
  /** The service may still hold commands of a job that has failed, or that was running when the app ended. */
  private hasLeftovers = true;

  static isIMin = isIMin;

  isSDKV2 = isIMinSdkV2;

  printCulteryInclude = () => this.printBitmap(pictureOf('CULTERY_FULL'), 150, 20);
  printCulteryNotInclude = () => this.printBitmap(pictureOf('ECO_FULL'), 125, 30);
  printCondimentInclude = () => this.printBitmap(pictureOf('CONDIMENT_FULL'), 150, 150);
  printCondimentNotInclude = () => this.printBitmap(pictureOf('NO_CONDIMENT_FULL'), 150, 150);

  /** Prints the text in a fixed font size. */
  async printl(text: string) {
    const {fontSize} = this;
    await this.setFontSize(PrinterFontSize.S28);
    await this.printText(text);
    await this.setFontSize(fontSize);
  }

  // Separating lines. "Manual": on prints by hand. Older services don't end the line by themselves.
  printLine = () => this.printCentred(`${'-'.repeat(41)}\n`);
  printLineManual = () => this.printCentred(`+${'-'.repeat(38)}+\n`);
  printLineEnd = () => this.printl(`${'='.repeat(25)}\n`);

  printReceiptWithText = (order: OrderToPrint, business: Business, printBy: PrintBy) =>
    printReceiptWithText(order, business, printBy, this);
  printOrderWithText = (order: OrderToPrint, business: Business, printBy: PrintBy) =>
    printOrderWithText(order, business, printBy, this);

  async initPrinter() {
    await withPrinterTimeout(service().initPrinter());
  }

  async setAlignment(alignment: TextAlignment) {
    this.alignment = alignment;
    await withPrinterTimeout(service().setAlignment(alignment));
  }

  async setFontSize(size: PrinterFontSize) {
    this.fontSize = size;
    await withPrinterTimeout(service().setTextSize(size));
  }

  async setFontStyle(style: TextStyle) {
    await withPrinterTimeout(service().setTextStyle(style));
  }

  async printText(text: string) {
    const options = {fontSize: this.fontSize, alignment: this.alignment, wordWrap: false};
    // The newer service prints each text as a picture, which ends the line.
    if (isIMinSdkV2()) await withPrinterTimeout(service().printTextBitmap(text.trimEnd(), options));
    else await withPrinterTimeout(service().printText(text, options));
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
    if (isIMinSdkV2()) await withPrinterTimeout(service().printColumnsString(columns));
    else await withPrinterTimeout(service().printColumnsText(columns));
  }

  /** Ignores the width and height: the service prints pictures in their own size. */
  async printBitmap(picture: string, _width: number, _height: number) {
    await withPrinterTimeout(
      service().printSingleBitmap(`data:image/png;base64,${picture}`, {alignment: this.alignment}),
    );
  }

  async printQR(data: string, size: number) {
    await withPrinterTimeout(service().setQrCodeSize(size));
    await withPrinterTimeout(service().setQrCodeErrorCorrectionLev(QR_LEVEL_M));
    await withPrinterTimeout(service().printQrCode(data, {alignment: this.alignment}));
  }

  async printNewLine(count = 1) {
    for (let line = 0; line < count; line++) await withPrinterTimeout(service().printAndLineFeed());
  }

  async startTransactionPrinting() {
    // Clear the buffer after a failed job: otherwise its commands would be printed on this ticket.
    const clearsBuffer = this.hasLeftovers;
    this.hasLeftovers = true;
    await withPrinterTimeout(service().enterPrinterBuffer(clearsBuffer));
  }

  async endTransactionPrinting() {
    await withPrinterTimeout(service().exitPrinterBuffer(true));
    this.hasLeftovers = false;
  }

  getPrinterPaper = () => PrinterPaper['58mm'];

  /** Sends no `setAlignment`, since the printer gets the alignment with each text. */
  private async printCentred(line: string) {
    const {alignment} = this;
    this.alignment = TextAlignment.Center;
    try {
      await this.printl(line);
    } finally {
      this.alignment = alignment;
    }
  }
}
