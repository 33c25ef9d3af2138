import {facts} from '@/device/facts';
import {printers} from '@/device/printers';
import type {SunmiService} from '@/device/printers/types';
import type {Business} from '@/store/business';
import {printReceiptWithText} from '../layouts/customerReceipt';
import {printOrderWithText} from '../layouts/kitchenTicket';
import {
  type IOrderPrinter,
  LINE,
  LINE_END,
  LINE_MANUAL_PRINT,
  type PrintBy,
  PrinterFontSize,
  PrinterPaper,
  PrinterType,
  type TextAlignment,
  TextStyle,
} from '../orderPrinter';
import {pictureOf} from '../pictures';
import type {OrderToPrint} from '../printOrder';
import {isSunmi} from './presence';
import {withPrinterTimeout} from './printerTimeout';

/** The printer commands ESC "E" 0 (normal) and ESC "E" 1 (bold), as Base64. */
const EMPHASIS = {[TextStyle.Normal]: 'G0UA', [TextStyle.Bold]: 'G0UB'};

const QR_LEVEL_M = 1;

function service(): SunmiService {
  if (!printers.sunmi) throw new Error('This device has no Sunmi printer');
  return printers.sunmi;
}

export class SunmiPrinter implements IOrderPrinter {
  readonly printerType = PrinterType.SunmiPrinter;
  fontSize: PrinterFontSize = PrinterFontSize.S24;

  static isSunmi = isSunmi;
  static isSunmiV2s = () => SunmiPrinter.isSunmi() && facts.model === 'V2s';

  printCulteryInclude = () => this.printWish(pictureOf('CUTLERY'), 'รับช้อนส้อมพลาสติก');
  printCulteryNotInclude = () => this.printWish(pictureOf('ECO'), 'ไม่รับช้อนส้อมพลาสติก');
  printCondimentInclude = () => this.printWish(pictureOf('CONDIMENT'), 'รับซอส / เครื่องปรุง');
  printCondimentNotInclude = () => this.printWish(pictureOf('NO_CONDIMENT'), 'ไม่รับซอส / เครื่องปรุง');

  async printl(text: string) {
    const {fontSize} = this;
    await this.setFontSize(PrinterFontSize.S24);
    await this.printText(text);
    await this.setFontSize(fontSize);
  }

  printLine = () => this.printl(LINE);
  printLineManual = () => this.printl(LINE_MANUAL_PRINT);
  printLineEnd = () => this.printl(LINE_END);

  printReceiptWithText = (order: OrderToPrint, business: Business, printBy: PrintBy) =>
    printReceiptWithText(order, business, printBy, this);
  printOrderWithText = (order: OrderToPrint, business: Business, printBy: PrintBy) =>
    printOrderWithText(order, business, printBy, this);

  async initPrinter() {
    await withPrinterTimeout(service().printerInit());
  }

  async setAlignment(alignment: TextAlignment) {
    await withPrinterTimeout(service().setAlignment(alignment));
  }

  async setFontSize(size: PrinterFontSize) {
    this.fontSize = size;
    await withPrinterTimeout(service().setFontSize(size));
  }

  async setFontStyle(style: TextStyle) {
    await withPrinterTimeout(service().sendRAWData(EMPHASIS[style]));
  }

  async printText(text: string) {
    await withPrinterTimeout(service().printOriginalText(text));
  }

  /** Prints all columns in the present font size: this printer takes no size for a single column. */
  async printColumnsText(texts: string[], widths: number[], alignments: TextAlignment[]) {
    await withPrinterTimeout(service().printColumnsString(texts, widths, alignments));
  }

  async printBitmap(picture: string, width: number, height: number) {
    // The V2s prints pictures too small.
    const [widthFactor, heightFactor] = SunmiPrinter.isSunmiV2s() ? [3, 2] : [1, 1];
    await withPrinterTimeout(service().printBitmap(picture, width * widthFactor, height * heightFactor));
  }

  async printQR(data: string, size: number) {
    await withPrinterTimeout(service().printQRCode(data, size, QR_LEVEL_M));
  }

  async printNewLine(count = 1) {
    for (let line = 0; line < count; line++) await withPrinterTimeout(service().printString('\n'));
  }

  async startTransactionPrinting() {
    await withPrinterTimeout(service().enterPrinterBuffer(true));
  }

  async endTransactionPrinting() {
    await withPrinterTimeout(service().exitPrinterBuffer(true));
  }

  getPrinterPaper(): PrinterPaper {
    const paper = printers.sunmi?.getPrinterPaper;
    return Object.values(PrinterPaper).find(known => known === paper) ?? PrinterPaper.unknown;
  }

  private async printWish(picture: string, text: string) {
    await this.printBitmap(picture, 150, 150);
    await this.printText(` ${text}\n`);
  }
}
