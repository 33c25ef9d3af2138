/*
 * Prints a customer's receipt on a printer that takes text and bitmaps step by step. Settings,
 * rows and most pictures are collected first; then the parts go out in paper order, from the head
 * to the footer, within one transaction that `finish` closes. The printer keeps its alignment and
 * font size from one call to the next, so a part either sets its own or relies on what the part
 * before has left. An order that still awaits its campaign's confirmation leaves this path after
 * the head and gets a short ending without dishes.
 */
import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {getIsGovernmentCampaignEnabled} from '@/config/flags';
import {customerPrice} from '@/shared/orders/customerPrice';
import {readWishes} from '@/shared/orders/customerWishes';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {GovernmentCampaignType} from '@/shared/orders/orderKinds';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {getGovernmentCampaign} from '../campaign';
import {fetchPicture} from '../fetchPicture';
import {loadLogo} from '../logo';
import {
  type IOrderPrinter,
  LINE,
  type PrintBy,
  PrinterFontSize,
  PrinterPaper,
  TextAlignment,
  TextStyle,
} from '../orderPrinter';
import {type PictureName, pictureOf} from '../pictures';
import type {OrderToPrint} from '../printOrder';
import {getMemoOrNote, type PrintRow, printable, printableName, rowsOf, withTwoDecimals} from '../printRows';
import {getPriceSummary, getServicePrice, type PrintSummaryRow} from '../printTexts';
import {loadPickupQrData} from '../readyToPickupQr';
import {nameLine} from '../wrapText';
import {printNarrowItem} from './narrowItem';
import {
  finish,
  formatTimeForPrint,
  itemCountLine,
  lineWidth,
  printCondimentWish,
  printCutleryWish,
  printGroupName,
  printLines,
  printName,
  printNote,
  printReadyToPickupQr,
  printReasonLine,
} from './paperParts';
import {getDriverOrTable, statusLines} from './receiptTexts';

const {Left, Center, Right} = TextAlignment;
const {S24, S28, S32, S48, S72} = PrinterFontSize;
const INDENT = '  ';

// The parts of a receipt, in their order on paper.

function bannerOf({customerType}: OrderToPrint): PictureName | undefined {
  // For another customer type there is no banner, and `printCustomerType` stops after the
  // platform's logo.
  switch (customerType) {
    case CUSTOMER_TYPE.DELIVERY:
      return 'ORDER_DELIVERY';
    case CUSTOMER_TYPE.PICKUP:
      return 'ORDER_PICKUP';
    case CUSTOMER_TYPE.DINE_IN:
      return 'ORDER_DINE_IN';
    default:
      return undefined;
  }
}

async function printShopLogo(printer: IOrderPrinter, logo: string) {
  await printer.printBitmap(logo, 150, 150);
  // `printHead` has set bold and centring by now, but no size, so the text below the logo needs
  // one.
  await printer.setFontSize(S24);
  await printer.printText(`\n${LINE}\n`);
}

/** Prints the platform's logo, and a banner such as "Delivery". */
async function printCustomerType(printer: IOrderPrinter, order: OrderToPrint, isCampaignEnabled: boolean) {
  await printer.printBitmap(pictureOf('ROAMLY_LOGO'), 180, 50);
  await printer.printNewLine();
  const banner = bannerOf(order);
  if (!banner) return;
  await printer.printBitmap(pictureOf(banner), 384, 44);
  // With campaigns enabled, `printHead` adds two blank lines itself, below the campaign's logo.
  // More of them here would widen the gap.
  if (!isCampaignEnabled) await printer.printNewLine(2);
}

/** Prints the logos, and the short number unless the order has left or ended. */
async function printHead(
  printer: IOrderPrinter,
  order: OrderToPrint,
  logo: string | undefined,
  isCampaignEnabled: boolean,
) {
  // No other call in this file sets a font style, so bold stays on after the head unless a helper
  // changes it.
  await printer.setFontStyle(TextStyle.Bold);
  await printer.setAlignment(Center);
  if (logo) await printShopLogo(printer, logo);
  if (order.customerType) await printCustomerType(printer, order, isCampaignEnabled);
  if (isCampaignEnabled) {
    const campaign = getGovernmentCampaign(order);
    // The logo appears once the campaign has confirmed the order. The blank lines below it come
    // for orders without a campaign, too, since `printCustomerType` has left them out.
    if (campaign?.isConfirmed) await printer.printBitmap(pictureOf(`${campaign.type}_LOGO`), 384, 64);
    await printer.printNewLine(2);
  }
  if (hasLeftOrEnded(order.orderStatus)) return;
  await printer.setFontSize(S72);
  await printLines(printer, getShortOrderNumber(order.orderId, order.id));
  await printer.printNewLine();
}

/**
 * Sets no alignment: the text is centred because `printHead` ends with that alignment.
 */
async function printBusiness(printer: IOrderPrinter, {businessInformation}: Business) {
  const {name, branch, contact} = businessInformation;
  const phone = formatPhoneNumberDisplay(contact?.phoneNumbers?.[0]?.number);
  await printer.setFontSize(S32);
  // A missing name prints as empty text, while a missing branch or phone number is skipped
  // altogether.
  await printLines(printer, name?.primary ?? '');
  await printer.setFontSize(S24);
  if (branch?.primary) await printLines(printer, `(${branch.primary})`);
  if (phone) await printLines(printer, `เบอร์ ${phone}`);
}

/** Prints the campaign's name, and its warning if the picture could be downloaded. */
async function printCampaign(printer: IOrderPrinter, type: GovernmentCampaignType, warning: string | undefined) {
  await printer.setAlignment(Center);
  await printer.setFontSize(S24);
  // Every type other than KLK gets the second name, so a further campaign type would get it as
  // well, without any error.
  await printLines(printer, type === 'KLK' ? 'สิทธิคนละครึ่ง' : 'สิทธิยิ่งใช้ยิ่งได้');
  if (warning) await printer.printBitmap(warning, 380, 300);
  await printer.printLine();
}

async function printStatus(printer: IOrderPrinter, order: OrderToPrint) {
  const status = statusLines(order);
  // Without a status, even the closing line is left out. The alignment then stays as it was, which
  // does no harm, since `printCustomer` sets its own.
  if (!status) return;
  await printer.setAlignment(Center);
  await printer.setFontSize(S28);
  await printLines(printer, status.state);
  await printer.setFontSize(S24);
  await printer.setAlignment(Left);
  for (const detail of status.details) await printLines(printer, detail);
  await printer.printLine();
}

async function printCustomer(printer: IOrderPrinter, order: OrderToPrint, rows: PrintRow[]) {
  await printer.setFontSize(S32);
  const name = nameLine('ชื่อลูกค้า: ', order.customer?.name, lineWidth(printer));
  // If the text were centred, the second line would lose its indent.
  await printer.setAlignment(name.includes('\n') ? Left : Center);
  await printLines(printer, name);
  await printer.setFontSize(S24);
  await printer.printLine();
  await printer.setAlignment(Left);
  // An order without an `orderId` shows its `id` instead, so the reference is there in both cases.
  await printLines(printer, `Ref no.: ${order.orderId || order.id}`);
  if (order.acceptedTime) await printLines(printer, `เวลารับ: ${formatTimeForPrint(order.acceptedTime)}`);
  await printLines(printer, `เวลาพิมพ์: ${formatTimeForPrint()}`);
  const driverOrTable = getDriverOrTable(order);
  if (driverOrTable) await printLines(printer, driverOrTable);
  await printLines(printer, itemCountLine(rows));
  await printer.printLine();
}

async function printNarrowItems(printer: IOrderPrinter, rows: PrintRow[]) {
  // Takes the wishes about condiments and cutlery out of the rows. The loop prints what is left,
  // and the wishes follow below the line.
  const wishes = readWishes(rows);
  const style = {optionIndent: INDENT, endLine: () => printer.printNewLine()};
  for (const [index, row] of wishes.dishes.entries()) {
    await printer.setAlignment(Left);
    await printer.setFontSize(S28);
    // The index counts within `wishes.dishes`, so pass that list and not `rows`: as soon as a wish
    // has been taken out, the two no longer line up.
    await printGroupName(printer, wishes.dishes, index, 1);
    await printNarrowItem(printer, row, style);
    await printer.printNewLine();
  }
  await printer.printLine();
  await printCondimentWish(printer, wishes);
  await printCutleryWish(printer, wishes);
}

/** Leaves the customer's wishes about cutlery and condiments among the dishes. Narrow paper has them below. */
async function printWideItems(printer: IOrderPrinter, rows: PrintRow[]) {
  for (const [index, row] of rows.entries()) {
    // A row without a quantity gets a space in its place, so its name starts in the same column as
    // after a single digit: "2 " and two spaces are equally wide.
    const {quantity = ' ', name, options = [], price} = row;
    const memo = getMemoOrNote(row);
    await printer.setAlignment(Left);
    await printer.setFontSize(S28);
    await printGroupName(printer, rows, index, 1);
    await printName(printer, `${quantity} `, name);
    for (const option of options) await printNote(printer, option, INDENT);
    if (memo) await printNote(printer, memo, INDENT);
    if (price) await printer.printText(`฿ ${price}`);
    // The price is printed without a line break. The first break here ends its line, and the
    // second separates the dishes.
    await printer.printNewLine(2);
  }
}

async function printAmounts(printer: IOrderPrinter, amounts: PrintSummaryRow[]) {
  await printer.setAlignment(Right);
  // A row of the summary may bring its own font size. The size is set for each row, so a large one
  // doesn't carry over to the next.
  for (const {label, value, fontSize = S28} of amounts) {
    await printer.setFontSize(fontSize);
    await printLines(printer, `${label} ${value}`);
  }
  await printer.setAlignment(Left);
  await printer.printLine();
}

/**
 * Leaves the alignment to the caller: the total is on the right below the prices, but centred on
 * an unconfirmed receipt.
 */
async function printTotal(printer: IOrderPrinter, order: OrderToPrint) {
  await printer.setFontSize(S28);
  await printLines(printer, 'ยอดสุทธิ');
  await printer.setFontSize(S48);
  await printLines(printer, withTwoDecimals(customerPrice(order)));
}

async function printPrices(printer: IOrderPrinter, order: OrderToPrint) {
  await printer.setFontSize(S24);
  await printer.printLine();
  await printAmounts(printer, getPriceSummary(order));
  const vat = getServicePrice(order);
  // `printAmounts` closes with a line even when it gets no rows, so an empty list would leave two
  // lines in a row.
  if (vat.length > 0) await printAmounts(printer, vat);
  // `printAmounts` has gone back to the left, so the total needs this again.
  await printer.setAlignment(Right);
  await printTotal(printer, order);
  await printer.setFontSize(S24);
}

/** Prints the rest of a receipt without dishes: a warning that the campaign's order isn't confirmed, and the total. */
async function printUnconfirmed(
  printer: IOrderPrinter,
  order: OrderToPrint,
  printBy: PrintBy,
  campaignType: GovernmentCampaignType,
) {
  await printer.printBitmap(pictureOf(`${campaignType}_WARNING`), 384, 206);
  await printer.printNewLine();
  await printer.setFontSize(S24);
  await printReasonLine(printer, printBy);
  await printer.setAlignment(Center);
  await printTotal(printer, order);
  await printer.printLineEnd();
  // The caller returns right after this function and doesn't reach its own `finish`, so the
  // printing has to be ended here.
  await finish(printer);
}

async function printVoucher(printer: IOrderPrinter, order: OrderToPrint, picture: string | undefined) {
  await printer.setAlignment(Center);
  await printer.printText(printable(order.voucherPartnerCode?.policyText));
  await printer.printNewLine();
  // The code follows as text in any case, so the voucher still shows it when there is no picture.
  if (picture) {
    await printer.printBitmap(picture, 380, 300);
    await printer.printNewLine();
  }
  await printer.printText(printableName(order.voucherPartnerCode?.code));
  await printer.printNewLine();
  await printer.printLine();
}

/**
 * Sets both alignment and size, since the footer may follow a voucher, a pickup code or just the
 * prices.
 */
async function printFooterText(printer: IOrderPrinter, text: string) {
  await printer.setAlignment(Center);
  await printer.setFontSize(S24);
  await printer.printText(text);
}

/** Prints the customer's receipt on a built-in printer. */
export async function printReceiptWithText(
  order: OrderToPrint,
  business: Business,
  printBy: PrintBy,
  printer: IOrderPrinter,
): Promise<void> {
  // Read once, before anything is awaited, so that the footer and the choice of logo follow the
  // same settings even if staff change them during the print.
  const {storage: settings, config} = getStore().getState();
  const campaign = getGovernmentCampaign(order);
  // With this flag, the pictures of campaigns are part of the app. Otherwise only a warning is downloaded.
  const isCampaignEnabled = getIsGovernmentCampaignEnabled();
  const warningUrl = isCampaignEnabled ? undefined : config.value?.omxConfig.governmentCampaignWarning;
  const isOpen = !hasLeftOrEnded(order.orderStatus);
  // An order that has left or ended gets no voucher: without this address, neither the download
  // nor `printVoucher` has anything to do.
  const voucherUrl = isOpen ? order.voucherPartnerCode?.qrCodeUrl : undefined;
  const rows = rowsOf(order);
  // Download the pictures before the transaction starts, so that the printer doesn't have to wait.
  const [logo, warning, voucher] = await Promise.all([
    settings.printerLogo ? loadLogo() : undefined,
    campaign ? fetchPicture(warningUrl) : undefined,
    fetchPicture(voucherUrl),
  ]);

  await printer.startTransactionPrinting();
  await printHead(printer, order, logo, isCampaignEnabled);

  // The receipt lists no dishes until the customer and the shop have confirmed the order with the campaign.
  const awaitsConfirmation = campaign && isCampaignEnabled && !campaign.isConfirmed;
  // For example, an unconfirmed campaign order ends here if the flag is on. With the flag off, the
  // same order gets the full receipt, and so does an order without a campaign.
  if (awaitsConfirmation) return printUnconfirmed(printer, order, printBy, campaign.type);

  await printBusiness(printer, business);
  // If the changes were centred, their further lines would lose their indent.
  if (order.changedDishes?.length) await printer.setAlignment(Left);
  await printReasonLine(printer, printBy, order.changedDishes);
  // `warningUrl` is missing when the flag is on, so this part and the campaign's logo in the head
  // exclude each other. It tests the address and not the picture: the campaign's name is printed
  // even if the download has failed.
  if (campaign && warningUrl) {
    if (!isOpen) await printer.printLine();
    await printCampaign(printer, campaign.type, warning);
  }
  await printStatus(printer, order);
  await printCustomer(printer, order, rows);

  // Both layouts get the same rows. They differ in where the wishes go: below the dishes on 58 mm
  // paper, among them on wider paper.
  if (printer.getPrinterPaper() === PrinterPaper['58mm']) await printNarrowItems(printer, rows);
  else await printWideItems(printer, rows);
  await printPrices(printer, order);

  const qrData = await loadPickupQrData(order, business);
  // The line belongs to the code, so without data both are left out.
  if (qrData) {
    await printer.printLine();
    await printReadyToPickupQr(printer, qrData);
  }
  await printer.printLineEnd();
  // Tests the address and not the downloaded picture, so a failed download still prints the
  // voucher's text and code.
  if (voucherUrl) await printVoucher(printer, order, voucher);
  // Staff can switch the footer off and keep its text, so both settings count.
  if (settings.printerFooterEnable && settings.printerFooterText) {
    await printFooterText(printer, settings.printerFooterText);
  }
  await finish(printer);
}
