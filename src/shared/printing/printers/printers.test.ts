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

test('a device without printers says so', async () => {
  expect(PrinterFactory.hasPrinter()).toBe(false);
  expect(await PrinterFactory.getOrderPrinter()).toBeUndefined();
  await expect(new IMinPrinter().initPrinter()).rejects.toThrow('This device has no iMin printer');
  await expect(new SunmiPrinter().initPrinter()).rejects.toThrow('This device has no Sunmi printer');
  expect(new SunmiPrinter().getPrinterPaper()).toBe(PrinterPaper.unknown);
});

test('a module whose methods promise nothing prints, too', async () => {
  plugged.sunmi = {...sunmiPrinter(), printOriginalText: () => undefined};
  await expect(new SunmiPrinter().printText('Tea')).resolves.toBeUndefined();
});

test('what a broken-off job left behind on iMin is not printed with the next order', async () => {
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
  // The first may follow a job of an app that was ended in the middle.
  expect(named('enterPrinterBuffer').map(([, clear]) => clear)).toEqual([true, false, false, true]);
});

test.each([
  ['2.0.0', ['printTextBitmap', ''], 'printColumnsString'],
  ['1.3.1', ['printText', '\n'], 'printColumnsText'],
])('service %s of iMin prints by its own calls', async (version, text, columns) => {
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

test('pictures are larger on the one model of Sunmi that shrinks them', async () => {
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

test('the printer is made ready once, and again after a failure', async () => {
  const ready = iminPrinter();
  plugged.imin = {...ready, initPrinter: () => Promise.reject(new Error('Busy'))};
  await expect(PrinterFactory.getPrinter()).rejects.toThrow('Busy');
  plugged.imin = ready;
  const [first, second] = await Promise.all([PrinterFactory.getPrinter(), PrinterFactory.getPrinter()]);
  expect(first).toBeInstanceOf(IMinPrinter);
  expect(second).toBe(first);
  expect(named('initPrinter')).toHaveLength(1);
});
