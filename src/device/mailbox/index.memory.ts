/*
 * Counts the calls in `inbox` instead of opening an app.
 */
import type {OpenMailApp} from './types';

export const inbox = {opened: 0};

export const openMailApp: OpenMailApp = async () => void inbox.opened++;
