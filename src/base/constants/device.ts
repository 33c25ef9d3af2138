import {facts} from '@/device/facts';
import {files} from '@/device/files';

/** The shop's logo for receipts. The receipt settings store it there. */
export const PRINTER_PATH = `${files.documents}printer.jpeg`;

/** For `useNativeDriver` of animations: false on Android 12, where the native driver doesn't work. */
export const ENABLE_ANIMATED_NAVIGATION = !(facts.os === 'android' && facts.osVersion.startsWith('12'));
