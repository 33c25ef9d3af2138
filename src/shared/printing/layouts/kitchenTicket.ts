/*
 * Prints the kitchen's ticket step by step through an `IOrderPrinter`, between the start and the
 * end of one transaction. `printOrderWithText` collects the campaign, the rows and downloaded
 * pictures first, then prints the header, the dishes and, if there is data for it, the QR code for
 * pickup. The dishes go to one of two layouts, chosen by the paper. Font size and alignment are
 * state of the printer that lasts from call to call, and wrapping divides by the current font
 * size, so each size has to be set before the text it is for.
 */
import {getIsGovernmentCampaignEnabled} from '@/config/flags';
import {readWishes} from '@/shared/orders/customerWishes';
import type {GovernmentCampaignType} from '@/shared/orders/orderKinds';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {getGovernmentCampaign} from '../campaign';
import {fetchPicture} from '../fetchPicture';
import {type IOrderPrinter, PrintBy, PrinterFontSize, PrinterPaper, TextAlignment, TextStyle} from '../orderPrinter';
import {pictureOf} from '../pictures';
import type {OrderToPrint} from '../printOrder';
import {getMemoOrNote, type PrintRow, ticketRowsOf} from '../printRows';
import {formatTableLabel, getCustomerType} from '../printTexts';
import {loadPickupQrData} from '../readyToPickupQr';
import {printNarrowItem} from './narrowItem';
import {
  finish,
  formatTimeForPrint,
  itemCountLine,
  printCondimentWish,
  printCutleryWish,
  printGroupName,
  printLines,
  printName,
  printNote,
  printReadyToPickupQr,
  printReasonLine,
} from './paperParts';

const {S24, S28, S32} = PrinterFontSize;
const INDENT = '   ';

/** Downloads the pictures for a campaign's order. Used while the flag for the app's own pictures is off. */
async function fetchCampaignPictures(type: GovernmentCampaignType) {
  const {omxConfig} = getStore().getState().config.value ?? {};
  const {
    governmentCampaignWarning: warningUrl,
    governmentCampaignKLK: klkUrl,
    governmentCampaignYCYD: ycydUrl,
  } = omxConfig ?? {};
  // Without one of the three addresses, even that of the campaign type not in use, the result is
  // empty. Both pictures are then undefined in `printOrderWithText`, and the ticket is printed
  // without them.
  if (!warningUrl || !klkUrl || !ycydUrl) return [];
  // The logo must stay first and the warning second, since the caller takes them by position.
  return Promise.all([fetchPicture(type === 'KLK' ? klkUrl : ycydUrl), fetchPicture(warningUrl)]);
}

async function printNarrowItems(printer: IOrderPrinter, rows: PrintRow[]) {
  const wishes = readWishes(rows);
  const style = {optionIndent: INDENT, endLine: () => printer.printText('\n')};
  // The index counts within `wishes.dishes`, not `rows`, so the group check needs the same list.
  for (const [index, row] of wishes.dishes.entries()) {
    await printer.setFontSize(S28);
    await printGroupName(printer, wishes.dishes, index, 2);
    await printNarrowItem(printer, row, style);
    // The smaller size also holds for the wishes printed after the loop, whose notes are wrapped
    // by it.
    await printer.setFontSize(S24);
    await printer.printLine();
  }
  await printCondimentWish(printer, wishes);
  await printCutleryWish(printer, wishes);
}

/** Leaves the customer's wishes about cutlery and condiments among the dishes. Narrow paper has them below. */
async function printWideItems(printer: IOrderPrinter, rows: PrintRow[]) {
  for (const [index, row] of rows.entries()) {
    // A missing quantity becomes a space, so that the name keeps its column: `2` and a blank both
    // give a start of three characters, as wide as `INDENT`.
    const {quantity = ' ', name, options = [], price} = row;
    const memo = getMemoOrNote(row);
    await printer.setFontSize(S28);
    await printGroupName(printer, rows, index, 2);
    await printName(printer, `${quantity}  `, name);
    for (const option of options) await printNote(printer, option, INDENT);
    if (memo) await printNote(printer, memo, INDENT);
    if (price) await printLines(printer, `${INDENT}฿${price}`);
    await printer.setFontSize(S24);
    await printer.printLine();
  }
}

/** Prints the kitchen's ticket on a built-in printer. */
export async function printOrderWithText(
  order: OrderToPrint,
  business: Business,
  printBy: PrintBy,
  printer: IOrderPrinter,
): Promise<void> {
  const campaign = getGovernmentCampaign(order);
  // With this flag, the pictures of campaigns are part of the app. Otherwise they are downloaded.
  const isCampaignEnabled = getIsGovernmentCampaignEnabled();
  const awaitsConfirmation = campaign && isCampaignEnabled && !campaign.isConfirmed;
  const rows = ticketRowsOf(order);
  // Download the pictures before the transaction starts, so that the printer doesn't have to wait.
  const [campaignLogo, warning] = campaign && !isCampaignEnabled ? await fetchCampaignPictures(campaign.type) : [];

  await printer.startTransactionPrinting();
  await printer.setFontStyle(TextStyle.Bold);
  await printer.setAlignment(TextAlignment.Left);
  await printer.setFontSize(S32);
  await printLines(printer, `${getCustomerType(order.customerType)} #${getShortOrderNumber(order.orderId, order.id)}`);
  const table = formatTableLabel(order);
  if (table) await printLines(printer, table);
  await printer.setFontSize(S24);
  await printLines(printer, `เวลาพิมพ์: ${formatTimeForPrint()}`);

  // The kitchen must not cook the order yet, so the ticket lists no dishes.
  if (awaitsConfirmation) {
    await printer.printBitmap(pictureOf(`${campaign.type}_WARNING`), 384, 206);
    await printer.printNewLine();
    // `finish` has to run on this path too, because it ends the transaction.
    return finish(printer);
  }

  await printLines(printer, itemCountLine(rows));
  // Downloaded pictures exist only while the flag is off, and the built-in logo below needs it on,
  // so a ticket never gets both logos.
  if (campaignLogo) {
    await printer.printBitmap(campaignLogo, 380, 80);
    await printer.printNewLine();
  }
  if (warning) {
    await printer.printBitmap(warning, 380, 300);
    await printer.printNewLine(2);
  }
  if (campaign && isCampaignEnabled) {
    await printer.printBitmap(pictureOf(`${campaign.type}_LOGO`), 384, 64);
    await printer.printNewLine();
  }
  await printReasonLine(printer, printBy, order.changedDishes);

  if (printer.getPrinterPaper() === PrinterPaper['58mm']) await printNarrowItems(printer, rows);
  else await printWideItems(printer, rows);

  // The QR code comes last because `printReadyToPickupQr` leaves the text centred and in S28.
  // Dishes printed after it would need both set again.
  const qrData = await loadPickupQrData(order, business);
  if (qrData) {
    await printer.printLineEnd();
    await printReadyToPickupQr(printer, qrData);
    await printer.printLineEnd();
  }
  await finish(printer);
}
