import {isAxiosError} from 'axios';

import {fireAndForget} from '@/base/fireAndForget';
import {isSame, mergeChanges, type Together} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import {errorMessage} from '@/services/api/errorMessage';
import {showFailure} from '@/services/graphql/showFailure';
import {NoResult, required} from '../serverAnswer';
import {eventTries} from '../state/tries';
import type {AppThunk} from '../types';
import {actionsAlert} from './alert';

type Read<Stored> = AppThunk<Promise<Stored | null | undefined>>;

/** Nothing was sent, and the user knows why. */
export class NotSaved extends Error {}

/** A record right before it is changed. Where it can't be read, or is gone, it tells so and fails. */
export const readNewest =
  <Stored>(read: Read<Stored>): AppThunk<Promise<Stored>> =>
  async dispatch => {
    try {
      return required(await dispatch(read));
    } catch (failure) {
      if (failure instanceof NoResult) {
        dispatch(actionsAlert.setCustomAlert(t('error.gone.title'), t('error.gone.message')));
      } else {
        (isAxiosError(failure) ? errorMessage : showFailure)(failure);
      }
      throw new NotSaved();
    }
  };

export type Form<Stored, Request, Saved> = {
  read: Read<Stored>;
  /** The record as it was when the form was filled. */
  opened: Stored;
  /** What the form sends by itself. It names the record where that has no `id`. */
  edited: Request;
  /** What it would send of a record that nobody has touched in it. */
  untouched: (record: Stored) => Request;
  together?: Together<Request>;
  send: (request: Request, newest: Stored) => AppThunk<Promise<Saved>>;
  /** Loads again what the form is filled from, after a failure: nobody knows what is there by now. */
  reload?: () => AppThunk<Promise<unknown>>;
};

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
  async (dispatch, getState) => {
    const filled = untouched(opened);
    const {id}: {id?: unknown} = opened;
    const form = JSON.stringify([id, filled]);
    try {
      const newest = await dispatch(readNewest(read));
      const latest = untouched(newest);
      const {sent, told} = getState().tries[form] ?? {sent: []};
      let isClash = false;
      const request = mergeChanges([filled, ...(sent as Request[])], edited, latest, together, () => {
        isClash = true;
      });
      const isNews = isClash && !isSame(told, latest);
      // Nobody knows whether it will arrive, and whoever goes back to an earlier value after this means that one.
      dispatch(eventTries.keep({form, sent: [...sent, edited], told: isNews ? latest : told}));
      if (isNews) {
        dispatch(actionsAlert.setCustomAlert(t('error.changed.title'), t('error.changed.message')));
        throw new NotSaved();
      }
      const saved = await dispatch(send(request, newest));
      dispatch(eventTries.forget(form));
      return saved;
    } catch (failure) {
      if (reload) fireAndForget(dispatch(reload()));
      throw failure;
    }
  };
