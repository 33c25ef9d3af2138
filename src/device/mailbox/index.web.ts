import {links} from '../links';
import type {OpenMailApp} from './types';

/** Browsers can't open an inbox, so this opens the mail program with a new message. */
export const openMailApp: OpenMailApp = () => links.open('mailto:');
