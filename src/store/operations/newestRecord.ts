import {fireAndForget} from '@/base/fireAndForget';
import {type FieldGroups, hasEqualContent, mergeChanges} from '@/base/mergeChanges';
import {markFailureHandled, showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {isRefused} from '@/services/graphql/errors';
import {NoResult, required} from '../serverAnswer';
import type {AppThunk} from '../types';
import {actionsAlert} from './alert';

type Read<Stored> = AppThunk<Promise<Stored | null | undefined>>;

/** Nothing was saved, and the user already knows why: `showFailure` ignores this error. */
export class NotSaved extends Error {
  constructor() {
    super();
    markFailureHandled(this);
  }
}

/** Loads a record before it is changed. If this fails, tells the user and throws `NotSaved`. */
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

export type EditForm<Stored, Request, Saved> = {
  /** The `useId()` of the form's component. Each opening of the form needs its own id. */
  formId: string;
  /** Loads the record as it is on the server now. */
  read: Read<Stored>;
  /** The record that filled the form. Pass the same object at each save, so that earlier tries count. */
  opened: Stored;
  /** The request for what the user has entered. */
  edited: Request;
  /** Returns the request of a form that was filled with this record, and not changed. */
  toRequest: (record: Stored) => Request;
  /**
   * Groups of fields that only make sense together, such as the kind of a discount and its amount. If the user changes
   * one of them, the whole group is sent as entered.
   */
  together?: FieldGroups<Request>;
  /** `newest`: the record that `read` has just loaded. */
  send: (request: Request, newest: Stored) => AppThunk<Promise<Saved>>;
  /** Reloads the record after a failure, since the server may have saved the change anyway. */
  reload?: () => AppThunk<Promise<unknown>>;
};

/** What an open form has tried to save since it was filled with `opened`. */
type Tries = {
  opened: object;
  requests: readonly object[];
  /** The newest record, as a request, when the user was last told that another device has changed it. */
  shownClash?: object;
};

const triesByForm = new Map<string, Tries>();

/**
 * Saves a form whose record other devices may change, too. Fields that the user hasn't touched are sent as they are on
 * the server now. If both have changed the same field, an alert says so, and the next save overwrites the other change.
 * Validate the input before.
 */
export const saveMergedChanges =
  <Stored extends object, Request extends object, Saved>({
    formId,
    read,
    opened,
    edited,
    toRequest,
    together,
    send,
    reload,
  }: EditForm<Stored, Request, Saved>): AppThunk<Promise<Saved>> =>
  async dispatch => {
    const earlier = triesByForm.get(formId);
    const tries: Tries = earlier?.opened === opened ? earlier : {opened, requests: []};
    const requests = tries.requests as readonly Request[];
    try {
      const newest = await dispatch(readForUpdate(read));
      const newestRequest = toRequest(newest);
      let hasClash = false;
      const request = mergeChanges([toRequest(opened), ...requests], edited, newestRequest, together, () => {
        hasClash = true;
      });
      const shownClash = hasClash ? newestRequest : tries.shownClash;
      // Stored before the request is sent: if its response gets lost, and the user goes back to the old value, the next
      // save has to send the old value as a change.
      triesByForm.set(formId, {opened, requests: [...requests, edited], shownClash});
      const isClashKnown = hasEqualContent(tries.shownClash, newestRequest);
      if (hasClash && !isClashKnown) {
        dispatch(actionsAlert.setCustomAlert(t('error.changed.title'), t('error.changed.message')));
        throw new NotSaved();
      }
      const saved = await dispatch(send(request, newest));
      triesByForm.delete(formId);
      return saved;
    } catch (failure) {
      // A refused request has changed nothing.
      if (isRefused(failure)) triesByForm.set(formId, tries);
      if (reload) fireAndForget(dispatch(reload()));
      throw failure;
    }
  };
