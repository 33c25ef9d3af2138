import {facts} from '@/device/facts';
import {files} from '@/device/files';

/** File with the shop's logo for receipts. */
export const PRINTER_PATH = `${files.documents}printer.jpeg`;

/** The value for `useNativeDriver` of any animation. The native driver doesn't work on Android 12. */
export const ENABLE_ANIMATED_NAVIGATION = !(facts.os === 'android' && facts.osVersion.startsWith('12'));
