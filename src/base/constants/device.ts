import {facts} from '@/device/facts';
import {files} from '@/device/files';

/** The logo on receipts: the receipt settings write it, the printers read it. */
export const PRINTER_PATH = `${files.documents}printer.jpeg`;

/** Whether the system may draw the animations that Android 12 can't do by itself. */
export const ENABLE_ANIMATED_NAVIGATION = !(facts.os === 'android' && facts.osVersion.startsWith('12'));
