import {store} from '@/app/store';
import {facts} from '@/device/facts';
import {calls, iminPrinter, plugged, sunmiPrinter} from '@/device/printers/index.memory';

import {sampleBusiness, sampleOrder} from '../fixtures/order';
import {PrintBy, PrinterFontSize, PrinterPaper} from '../orderPrinter';
import {eventPrinter} from '../state/printer';
import {IMinPrinter} from './IMinPrinter';
import {PrinterFactory} from './PrinterFactory';
import {SunmiPrinter} from './SunmiPrinter';

beforeEach(() => {
  Object.assign(plugged, {imin: undefined, sunmi: undefined});
  calls.length = 0;
});

const named = (name: string) => calls.filter(([called]) => called === name);

test('without a built-in printer there is no printer object, and initPrinter fails', async () => {
  expect(PrinterFactory.hasPrinter()).toBe(false);
  expect(await PrinterFactory.getOrderPrinter()).toBeUndefined();
  await expect(new IMinPrinter().initPrinter()).rejects.toThrow('This device has no iMin printer');
  await expect(new SunmiPrinter().initPrinter()).rejects.toThrow('This device has no Sunmi printer');
  expect(new SunmiPrinter().getPrinterPaper()).toBe(PrinterPaper.unknown);
});

test('a printer module whose methods return no promise works, too', async () => {
  plugged.sunmi = {...sunmiPrinter(), printOriginalText: () => undefined};
  await expect(new SunmiPrinter().printText('Tea')).resolves.toBeUndefined();
});

test('after a failed job on iMin, the next order clears the buffer', async () => {
  const whole = iminPrinter();
  const printer = new IMinPrinter();
  const print = () => printer.printOrderWithText(sampleOrder(), sampleBusiness, PrintBy.Auto);
  plugged.imin = whole;
  await print();
  await print();
  plugged.imin = {...whole, printColumnsString: () => Promise.reject(new Error('Cover open'))};
  await expect(print()).rejects.toThrow('Cover open');
  plugged.imin = whole;
  await print();
  // The first job also clears the buffer, since an earlier run of the app may have ended during a print.
  expect(named('enterPrinterBuffer').map(([, clear]) => clear)).toEqual([true, false, false, true]);
});

test.each([
  ['2.0.0', ['printTextBitmap', ''], 'printColumnsString'],
  ['1.3.1', ['printText', '\n'], 'printColumnsText'],
])('version %s of the iMin service gets its own methods called', async (version, text, columns) => {
  plugged.imin = iminPrinter(version);
  const printer = new IMinPrinter();
  await printer.setFontSize(PrinterFontSize.S32);
  await printer.printText('\n');
  await printer.printColumnsText(['a', 'b'], [20, 8], [0, 2], [PrinterFontSize.S48]);
  await printer.printLine();
  expect(calls[1]).toEqual([...text, {fontSize: 32, alignment: 0, wordWrap: false}]);
  expect(calls[2]).toEqual([
    columns,
    [
      {text: 'a', width: 20, alignment: 0, fontSize: 48},
      {text: 'b', width: 8, alignment: 2, fontSize: 32},
    ],
  ]);
  expect(calls[4]).toEqual([
    text[0],
    expect.stringMatching(/^-{41}\n?$/),
    {fontSize: 28, alignment: 1, wordWrap: false},
  ]);
  expect([printer.fontSize, printer.alignment]).toEqual([32, 0]);
});

test('pictures are enlarged on the Sunmi V2s, which prints them too small', async () => {
  const printBitmap = jest.fn(async () => {});
  plugged.sunmi = {...sunmiPrinter(), printBitmap};
  store.dispatch(eventPrinter.setSunmiPrinterState(true));
  const {model} = facts;
  for (const name of ['V2s', 'V2S']) {
    facts.model = name;
    await new SunmiPrinter().printBitmap('picture', 384, 44);
  }
  facts.model = model;
  expect(printBitmap.mock.calls).toEqual([
    ['picture', 1152, 88],
    ['picture', 384, 44],
  ]);
});

test('the printer is initialized once, and again only after a failure', async () => {
  const ready = iminPrinter();
  plugged.imin = {...ready, initPrinter: () => Promise.reject(new Error('Busy'))};
  await expect(PrinterFactory.getPrinter()).rejects.toThrow('Busy');
  plugged.imin = ready;
  const [first, second] = await Promise.all([PrinterFactory.getPrinter(), PrinterFactory.getPrinter()]);
  expect(first).toBeInstanceOf(IMinPrinter);
  expect(second).toBe(first);
  expect(named('initPrinter')).toHaveLength(1);
});
