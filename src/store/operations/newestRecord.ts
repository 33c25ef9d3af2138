import {fireAndForget} from '@/base/fireAndForget';
import {isSame, mergeChanges, type Together} from '@/base/mergeChanges';
import {settle, showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {isRefused} from '@/services/graphql/errors';
import {NoResult, required} from '../serverAnswer';
import type {AppThunk} from '../types';
import {actionsAlert} from './alert';

type Read<Stored> = AppThunk<Promise<Stored | null | undefined>>;

/** Thrown if a form wasn't saved, and the user has been told why. `showFailure` ignores this error. */
export class NotSaved extends Error {
  constructor() {
    super();
    settle(this);
  }
}

/** Loads a record right before it is changed. If this fails, or the record is deleted, tells the user and throws `NotSaved`. */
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
  /** Id of the open form: the `useId()` of its component. Each opening of the form needs its own id. */
  form: string;
  /** Loads the record as it is on the server now. */
  read: Read<Stored>;
  /** The record that filled the form. Pass the same object at every save: with another object, earlier tries are forgotten. */
  opened: Stored;
  /** The request for the present input of the form. */
  edited: Request;
  /** Returns the request that the form would send if it was filled with this record and left unchanged. */
  untouched: (record: Stored) => Request;
  /**
   * Groups of fields that only make sense together, such as the kind of a discount and its amount. If the user changes one
   * field of a group, all fields of the group are sent as they are in the form.
   */
  together?: Together<Request>;
  /** Sends the merged request. `newest`: the record that `read` has just loaded. */
  send: (request: Request, newest: Stored) => AppThunk<Promise<Saved>>;
  /** Reloads the record behind the form. Called after a failure, since the change may have been saved all the same. */
  reload?: () => AppThunk<Promise<unknown>>;
};

/** What an open form has tried to save since it was filled with the record `opened`. */
type Tries = {
  opened: object;
  requests: readonly object[];
  /** The newest record, as a request, when the user was last told that somebody else has changed the same fields. */
  shownClash?: object;
};

const triesByForm = new Map<string, Tries>();

/**
 * Saves the form of a record that other devices may change, too. Fields that the user left alone are sent as they are on
 * the server now. If another device has changed the same field as the user, shows an alert and throws `NotSaved`; the next
 * save overwrites the other change. Validate the input before.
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
    const earlier = triesByForm.get(form);
    const tries: Tries = earlier?.opened === opened ? earlier : {opened, requests: []};
    const requests = tries.requests as readonly Request[];
    try {
      const newest = await dispatch(readForUpdate(read));
      const newestRequest = untouched(newest);
      let hasClash = false;
      const request = mergeChanges([untouched(opened), ...requests], edited, newestRequest, together, () => {
        hasClash = true;
      });
      // Kept before the request is sent, since its response may get lost. If the user then goes back to an earlier value, the
      // next save sends this value as a change.
      const shownClash = hasClash ? newestRequest : tries.shownClash;
      triesByForm.set(form, {opened, requests: [...requests, edited], shownClash});
      const isClashKnown = isSame(tries.shownClash, newestRequest);
      if (hasClash && !isClashKnown) {
        dispatch(actionsAlert.setCustomAlert(t('error.changed.title'), t('error.changed.message')));
        throw new NotSaved();
      }
      const saved = await dispatch(send(request, newest));
      triesByForm.delete(form);
      return saved;
    } catch (failure) {
      // A refused request has changed nothing, so it doesn't count as a try.
      if (isRefused(failure)) triesByForm.set(form, tries);
      if (reload) fireAndForget(dispatch(reload()));
      throw failure;
    }
  };
