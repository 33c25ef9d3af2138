import {isAxiosError} from 'axios';

import {fireAndForget} from '@/base/fireAndForget';
import {isSame, mergeChanges, type Together} from '@/base/mergeChanges';
import {t} from '@/i18n/i18n';
import {errorMessage} from '@/services/api/errorMessage';
import {isRefused} from '@/services/graphql/errors';
import {showFailure} from '@/services/graphql/showFailure';
import {NoResult, required} from '../serverAnswer';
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
        dispatch(actionsAlert.tellGone());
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
  /** What the form sends by itself. */
  edited: Request;
  /** What it would send of a record that nobody has touched in it. */
  untouched: (record: Stored) => Request;
  together?: Together<Request>;
  send: (request: Request, newest: Stored) => AppThunk<Promise<Saved>>;
  /** Loads again what the form is filled from, after a failure: nobody knows what is there by now. */
  reload?: () => AppThunk<Promise<unknown>>;
};

/** What a form has tried to save since it was filled, and what the newest record was when it last told of a clash. */
type Tries<Request> = {requests: Request[]; told?: Request};

/** By the record with which the form was filled. Loaded anew, that one shows what has arrived, and has no tries yet. */
const formsOf = new WeakMap<object, Map<string, Tries<object>>>();

/** Those of the form that shows `before` of the record: all pages of a shop are filled with the same one. */
function triesOf<Request extends object>(opened: object, before: Request) {
  const forms = formsOf.get(opened) ?? new Map<string, Tries<object>>();
  formsOf.set(opened, forms);
  const form = JSON.stringify(before);
  const tries = forms.get(form) ?? {requests: []};
  forms.set(form, tries);
  return tries as Tries<Request>;
}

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
    const before = untouched(opened);
    const tries = triesOf(opened, before);
    const {requests} = tries;
    try {
      const newest = await dispatch(readNewest(read));
      const now = untouched(newest);
      let isClash = false;
      const request = mergeChanges([before, ...requests], edited, now, together, () => {
        isClash = true;
      });
      // Nobody knows whether it will arrive, and whoever goes back to an earlier value after this means that one.
      tries.requests = [...requests, edited];
      if (isClash && !isSame(tries.told, now)) {
        tries.told = now;
        dispatch(actionsAlert.setCustomAlert(t('error.changed.title'), t('error.changed.message')));
        throw new NotSaved();
      }
      const saved = await dispatch(send(request, newest));
      Object.assign(tries, {requests: [], told: undefined});
      return saved;
    } catch (failure) {
      if (isRefused(failure)) tries.requests = requests;
      if (reload) fireAndForget(dispatch(reload()));
      throw failure;
    }
  };
