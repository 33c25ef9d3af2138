import {fireAndForget} from '@/base/fireAndForget';
import {isSame, mergeChanges, type Together} from '@/base/mergeChanges';
import {settle, showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {isRefused} from '@/services/graphql/errors';
import {NoResult, required} from '../serverAnswer';
import type {AppThunk} from '../types';
import {actionsAlert} from './alert';

type Read<Stored> = AppThunk<Promise<Stored | null | undefined>>;

/** Nothing was sent, and the user knows why. */
export class NotSaved extends Error {
  constructor() {
    super();
    settle(this);
  }
}

/** A record right before it is changed. Where it can't be read, or is gone, it tells so and fails. */
export const readForUpdate =
  <Stored>(read: Read<Stored>): AppThunk<Promise<Stored>> =>
  async dispatch => {
    try {
      return required(await dispatch(read));
    } catch (failure) {
      if (failure instanceof NoResult) dispatch(actionsAlert.tellGone());
      else showFailure(failure);
      throw new NotSaved();
    }
  };

export type Form<Stored, Request, Saved> = {
  /** Tells the open form from others: its `useId()`. This room's guide says more. */
  form: string;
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

/** What a form has tried to save since it was filled with `opened`, and the newest record of which it was told last. */
type Tries = {opened: object; requests: readonly object[]; told?: object};

/** By open form. One that is filled with another record begins anew. */
const triesOf = new Map<string, Tries>();

/**
 * The way in which a form saves a record that others change, too: what it left alone goes out as the server has it by
 * now. Where somebody else has changed the same, it says so and fails; saving once more then means it. Check what was
 * typed before.
 */
export const saveMergedChanges =
  <Stored extends object, Request extends object, Saved>({
    form,
    read,
    opened,
    edited,
    untouched,
    together,
    send,
    reload,
  }: Form<Stored, Request, Saved>): AppThunk<Promise<Saved>> =>
  async dispatch => {
    const held = triesOf.get(form);
    const tries: Tries = held?.opened === opened ? held : {opened, requests: []};
    const requests = tries.requests as readonly Request[];
    try {
      const newest = await dispatch(readForUpdate(read));
      const now = untouched(newest);
      let isClash = false;
      const request = mergeChanges([untouched(opened), ...requests], edited, now, together, () => {
        isClash = true;
      });
      // Nobody knows whether it will arrive, and whoever goes back to an earlier value after this means that one.
      triesOf.set(form, {opened, requests: [...requests, edited], told: isClash ? now : tries.told});
      if (isClash && !isSame(tries.told, now)) {
        dispatch(actionsAlert.setCustomAlert(t('error.changed.title'), t('error.changed.message')));
        throw new NotSaved();
      }
      const saved = await dispatch(send(request, newest));
      triesOf.delete(form);
      return saved;
    } catch (failure) {
      if (isRefused(failure)) triesOf.set(form, tries);
      if (reload) fireAndForget(dispatch(reload()));
      throw failure;
    }
  };
