import {type IOrderPrinter, TextAlignment} from '../orderPrinter';
import {getMemoOrNote, type PrintRow} from '../printRows';
import {cutIntoPieces, getMemoInColumn, wrapWithHangingIndent} from '../wrapText';
import {lineWidth, printLines, printNote} from './paperParts';

const {Left, Center, Right} = TextAlignment;

/** The differences between the items of the kitchen's ticket and of the receipt. */
export type ItemStyle = {
  optionIndent: string;
  /** Ends the line after names without a price, and after long memos. Ticket and receipt use different commands. */
  endLine: () => Promise<void>;
};

// The layout of an item on 58 mm paper, in characters. Longer names and memos go on in further lines.
const MAX_FIRST_LINE = 17;
/** Without the column between name and price. */
const NAME_AND_PRICE_WIDTH = 28;
const PRICE_WIDTH = 8;
const MEMO_WIDTH = 28;
const MAX_SHORT_MEMO = 19;

async function printNameAndPrice(printer: IOrderPrinter, {quantity = ' ', name}: PrintRow, price: string) {
  const start = `${quantity}x `;
  const line = start + name;
  const [first = '', ...others] =
    line.length > MAX_FIRST_LINE ? cutIntoPieces(line).map(piece => piece.trim()) : [line];
  // From 10,000 on a price needs more than its usual place.
  const priceWidth = Math.max(PRICE_WIDTH, price.length + 1);
  await printer.printColumnsText(
    [first, '', price],
    [NAME_AND_PRICE_WIDTH - priceWidth, 1, priceWidth],
    [Left, Center, Right],
  );
  if (others.length > 0) await printLines(printer, others.map(piece => ' '.repeat(start.length) + piece).join('\n'));
}

async function printMemo(printer: IOrderPrinter, memo: string, quantity: string, {endLine}: ItemStyle) {
  if (memo.length <= MAX_SHORT_MEMO) return printNote(printer, memo, '  ');
  const {memoFirstLine, memoMultipleLine} = getMemoInColumn(memo, quantity);
  await printer.printColumnsText([memoFirstLine, ''], [MEMO_WIDTH, PRICE_WIDTH], [Left, Right]);
  await printer.printText(memoMultipleLine);
  await endLine();
}

/** Prints one item on 58 mm paper. */
export async function printNarrowItem(printer: IOrderPrinter, row: PrintRow, style: ItemStyle) {
  if (row.price) {
    await printNameAndPrice(printer, row, row.price);
  } else {
    const quantity = row.quantity ? `${row.quantity}x ` : '';
    await printer.printText(wrapWithHangingIndent(quantity, row.name, lineWidth(printer)));
    await style.endLine();
  }
  for (const option of row.options ?? []) await printNote(printer, option, style.optionIndent);
  const memo = getMemoOrNote(row);
  if (memo) await printMemo(printer, memo, row.quantity ?? ' ', style);
}
