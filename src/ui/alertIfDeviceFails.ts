import {execPromise} from '@/base/execPromise';
import {loadWithRetries} from '@/base/loadWithRetries';
import {isFailureHandled} from '@/base/showFailure';
import {userLog} from '@/base/userLog';
import {links} from '@/device/links';
import {NotAllowed} from '@/device/permissions/types';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

/**
 * Shows an alert if the device fails or refuses to do something, such as saving a picture. Resolves with `[result,
 * failure]`, never rejects. The alert also shows `fallbackText`, such as a phone number.
 */
export async function alertIfDeviceFails<Result>(work: Promise<Result>, fallbackText?: string) {
  const outcome = await execPromise(work);
  const [, failure] = outcome;
  if (failure) userLog.record('device', String(failure));
  if (failure instanceof NotAllowed) {
    // Load this code on use: the first download must stay small.
    const {alertMissingPermissions} = await loadWithRetries(() => import('./appPermission'));
    alertMissingPermissions([failure.access]);
  } else if (failure && !isFailureHandled(failure)) {
    getStore().dispatch(actionsAlert.tellUnable(fallbackText));
  }
  return outcome;
}

/**
 * Opens a URL in another app. If no app can open a phone number or mail address, an alert shows the number or address.
 */
export const openOutside = (url: string) =>
  alertIfDeviceFails(links.open(url), /^(?:tel|mailto):([^?]*)/.exec(url)?.[1]);
