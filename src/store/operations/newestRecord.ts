import {isAxiosError} from 'axios';

import {fireAndForget} from '@/base/fireAndForget';
import {isSame, mergeChanges, type Together} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import {errorMessage} from '@/services/api/errorMessage';
import {selectApiError} from '@/services/api/state/errorPopup';
import {showFailure} from '@/services/graphql/showFailure';
import {NoResult, required} from '../serverAnswer';
import type {AppThunk} from '../types';
import {actionsAlert} from './alert';

type Read<Stored> = AppThunk<Promise<Stored | null | undefined>>;

/** The record was not saved, and the user knows why. */
class NotSaved extends Error {}

/** A record right before it is changed. Where it can't be read, or is gone, it tells so and fails. */
export const readNewest =
  <Stored>(read: Read<Stored>): AppThunk<Promise<Stored>> =>
  async (dispatch, getState) => {
    try {
      return required(await dispatch(read));
    } catch (failure) {
      if (failure instanceof NoResult) {
        dispatch(actionsAlert.setCustomAlert(t('error.gone.title'), t('error.gone.message')));
      } else if (!selectApiError(getState())) {
        // Some operations tell it by themselves.
        (isAxiosError(failure) ? errorMessage : showFailure)(failure);
      }
      throw new NotSaved();
    }
  };

export type Form<Stored, Request, Saved> = {
  read: Read<Stored>;
  /** The record as it was when the form was filled: the same object at each try, and no other form's. */
  opened: Stored;
  /** What the form sends by itself. */
  edited: Request;
  /** What it would send of a record that nobody has touched in it. */
  untouched: (record: Stored) => Request;
  together?: Together<Request>;
  send: (request: Request, newest: Stored) => AppThunk<Promise<Saved>>;
  /** Loads again what the form is filled from, for those who go back to look at what somebody else has changed. */
  reload?: () => AppThunk<Promise<unknown>>;
};

/** What became of a form's earlier tries: what it wanted to save, and the newest record of which staff were told. */
type Tries = {held: object[]; told?: object};
const triesOf = new WeakMap<object, Tries>();

/**
 * The way in which a form saves a record that others change, too: what it left alone goes out as the server has it by
 * now. Where somebody else has changed the same, it says so and fails; saving once more then means it. Check what was
 * typed before.
 */
export const saveChanges =
  <Stored extends object, Request extends object, Saved>({
    read,
    opened,
    edited,
    untouched,
    together,
    send,
    reload,
  }: Form<Stored, Request, Saved>): AppThunk<Promise<Saved>> =>
  async dispatch => {
    const newest = await dispatch(readNewest(read));
    const latest = untouched(newest);
    const {held, told} = triesOf.get(opened) ?? {held: []};
    let isClash = false;
    const request = mergeChanges([untouched(opened), ...(held as Request[])], edited, latest, together, () => {
      isClash = true;
    });
    const isNews = isClash && !isSame(told, latest);
    // Nobody knows whether it will arrive, and whoever goes back to an earlier value after this means that one.
    triesOf.set(opened, {held: [...held, edited], told: isNews ? latest : told});
    if (isNews) {
      dispatch(actionsAlert.setCustomAlert(t('error.changed.title'), t('error.changed.message')));
      if (reload) fireAndForget(dispatch(reload()));
      throw new NotSaved();
    }
    const saved = await dispatch(send(request, newest));
    triesOf.delete(opened);
    return saved;
  };
