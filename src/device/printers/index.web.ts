import {createPaperPrinter, type PaperWidth} from './paper/paper';
import {openPaperTray} from './paper/paperTray';
import type {Printers, SunmiService} from './types';

const SETTING = 'printer';
const WIDTHS: PaperWidth[] = ['58mm', '80mm'];

/**
 * Off until the page is opened with "?printer=58mm" or "?printer=80mm", and on from then until "?printer=off".
 * Stands for a terminal with a Sunmi printer.
 */
function readSetting(): PaperWidth | undefined {
  const asked = new URLSearchParams(location.search).get(SETTING);
  if (asked) localStorage.setItem(SETTING, asked);
  const setting = asked ?? localStorage.getItem(SETTING);
  return WIDTHS.find(width => width === setting);
}

function openPrinter(): SunmiService | undefined {
  const width = readSetting();
  if (!width) return undefined;
  const tray = openPaperTray(width);
  return createPaperPrinter(width, paper => void tray.put(paper));
}

const sunmi = openPrinter();

export const printers: Printers = {
  imin: undefined,
  sunmi,
  star: undefined,
  onSunmiPresence: listener => {
    listener(sunmi !== undefined);
    return () => {};
  },
  onStarEvent: () => () => {},
};
