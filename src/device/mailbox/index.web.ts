import {links} from '../links';
import type {OpenMailApp} from './types';

/** The nearest that a browser has: it starts the mail program, with a new message. */
export const openMailApp: OpenMailApp = () => links.open('mailto:');
