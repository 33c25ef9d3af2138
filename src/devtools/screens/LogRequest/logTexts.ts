/*
 * Turns log entries into text and brings that text to the clipboard, an alert or the share dialog.
 * All of these go through `toText`, which yields an empty string instead of throwing, so one odd
 * entry can't break a button.
 */
import {execPromise} from '@/base/execPromise';
import {clipboard} from '@/device/clipboard';
import type {LogRequest} from '@/services/api/state/debug';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {shareText} from '@/ui/shareText';

// The log entries contain no secrets: `actionsDebug` has masked them.

/** Returns a value as JSON. Empty if there is none, or if JSON can't express it. */
export function toText(value: unknown, indent: number): string {
  // `JSON.stringify` throws on circular references and BigInt values, and returns undefined for
  // undefined or a function. Both cases end as an empty string.
  try {
    return JSON.stringify(value, null, indent) ?? '';
  } catch {
    return '';
  }
}

/**
 * Null and undefined both give "none". An array gives "object", as `typeof` does.
 */
export const getValueType = (value: unknown) => (value == null ? 'none' : typeof value);

const copy =
  (text: string, message: string): AppThunk<Promise<void>> =>
  async dispatch => {
    // The toast confirms a copy that worked. After a failure none appears.
    const [, failure] = await execPromise(clipboard.copy(text));
    if (!failure) dispatch(actionsToast.show(message));
  };

/**
 * A string is copied as it is. As JSON it would get quotes and escaped line breaks.
 */
export const copyText = (label: string, value: unknown) =>
  copy(typeof value === 'string' ? value : toText(value, 1), `${label} is copied to clipboard`);

export const copyAll = (): AppThunk => (dispatch, getState) => {
  const {isEnable, logRequests, webviewMessages, logTrackers} = getState().debug;
  const everything = {isEnable, logRequests, webviewMessages, logTrackers};
  void dispatch(copy(toText(everything, 1), 'Everything is copied to clipboard'));
};

export const showData = (title: string, value: unknown) =>
  actionsAlert.setCustomAlert(title, toText(value, 2), undefined, {textAlign: {messageAlign: 'left'}});

export const shareRequest = (entry: LogRequest) => shareText({title: entry.request?.url, text: toText(entry, 2)});
