import {execPromise} from '@/base/execPromise';
import {loadSurely} from '@/base/loadSurely';
import {isSettled} from '@/base/showFailure';
import {userLog} from '@/base/userLog';
import {links} from '@/device/links';
import {NotAllowed} from '@/device/permissions/types';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

/**
 * For what the device may be unable to do, or not be let do: open another app, save a picture, find its place. Gives what
 * `execPromise` gives, and has told a failure by then. `instead` is what may help staff all the same.
 */
export async function alertIfDeviceFails<Result>(work: Promise<Result>, fallbackText?: string) {
  const outcome = await execPromise(work);
  const [, failure] = outcome;
  if (failure) userLog.record('device', String(failure));
  if (failure instanceof NotAllowed) {
    // The login has a link to support, and no use for this.
    const {tellNoAccess} = await loadSurely(() => import('./appPermission'));
    tellNoAccess([failure.access]);
  } else if (failure && !isSettled(failure)) getStore().dispatch(actionsAlert.tellUnable(fallbackText));
  return outcome;
}

/** Opens an address in another app. Where there is none for it, staff read the number or the mail address. */
export const openOutside = (url: string) =>
  alertIfDeviceFails(links.open(url), /^(?:tel|mailto):([^?]*)/.exec(url)?.[1]);
