import type {PaperWidth} from './paper/paper';
import type {Printers, SunmiService} from './types';

const SETTING = 'printer';
const WIDTHS: PaperWidth[] = ['58mm', '80mm'];

/**
 * Returns the paper width of the simulated Sunmi printer; undefined if it is off. The page's address switches it on
 * ("?printer=58mm" or "?printer=80mm") and off ("?printer=off"). The browser remembers the setting.
 */
function readSetting(): PaperWidth | undefined {
  const fromAddress = new URLSearchParams(location.search).get(SETTING);
  if (fromAddress) localStorage.setItem(SETTING, fromAddress);
  const setting = fromAddress ?? localStorage.getItem(SETTING);
  return WIDTHS.find(width => width === setting);
}

let sunmi: SunmiService | undefined;

async function openPrinter(width: PaperWidth | undefined): Promise<boolean> {
  if (!width) return false;
  const [{createPaperPrinter}, {openPaperTray}] = await Promise.all([
    import('./paper/paper'),
    import('./paper/paperTray'),
  ]);
  const tray = openPaperTray(width);
  sunmi = createPaperPrinter(width, paper => void tray.put(paper));
  return true;
}

const printerOpened = openPrinter(readSetting());

export const printers: Printers = {
  imin: undefined,
  get sunmi() {
    return sunmi;
  },
  star: undefined,
  onSunmiPresence: listener => {
    printerOpened.then(listener, () => listener(false));
    return () => {};
  },
  onStarEvent: () => () => {},
};
