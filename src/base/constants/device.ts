import {facts} from '@/device/facts';
import {files} from '@/device/files';

/** File with the shop's logo for receipts. */
export const PRINTER_PATH = `${files.documents}printer.jpeg`;

/**
 * The value for `useNativeDriver` of the menu's search button: false on Android 12. Other animations use the native
 * driver there, too.
 */
export const ENABLE_ANIMATED_NAVIGATION = !(facts.os === 'android' && facts.osVersion.startsWith('12'));
