import {links} from '../links';
import type {OpenInbox} from './types';

/** The nearest that a browser has: it starts the mail program, with a new message. */
export const openInbox: OpenInbox = () => links.open('mailto:');
