import {fireAndForget} from '@/base/fireAndForget';
import {type FieldGroups, hasEqualContent, mergeChanges} from '@/base/mergeChanges';
import {markFailureHandled, showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {isRefused} from '@/services/graphql/errors';
import {NoResult, required} from '../serverAnswer';
import type {AppThunk} from '../types';
import {actionsAlert} from './alert';

// Saves a form about an existing record, which other devices may change, too. Before each save, the newest record is
// loaded, and merged with what the user has changed. To compare them, `toRequest` writes records as requests.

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
  /**
   * The record that filled the form. Pass the same object at each save: with another object, `saveMergedChanges`
   * forgets what the form has tried to save before.
   */
  opened: Stored;
  /** The request for what the user has entered. */
  edited: Request;
  /** Writes a record as a request, to compare the record with `edited`. */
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

/** The requests of an open form since it was filled with `opened`. Later saves compare with them. */
type Attempts = {
  opened: object;
  requests: readonly object[];
  /**
   * The server's record, written as a request, at the time of the last alert about another device's change. If the
   * record is still the same at the next save, the user's values overwrite it without another alert.
   */
  recordAtAlert?: object;
};

const attemptsByForm = new Map<string, Attempts>();

/** Returns what the form has tried to save since it was filled with `opened`. */
function getAttempts(formId: string, opened: object): Attempts {
  const attempts = attemptsByForm.get(formId);
  return attempts?.opened === opened ? attempts : {opened, requests: []};
}

/** Like `mergeChanges`, and also returns whether the user and another device have changed the same field. */
function mergeWithClash<Request>(
  earlier: readonly Request[],
  edited: Request,
  newest: Request,
  together: FieldGroups<Request> | undefined,
) {
  let hasClash = false;
  const request = mergeChanges(earlier, edited, newest, together, () => {
    hasClash = true;
  });
  return {request, hasClash};
}

/**
 * Saves an open form, after a check of the input by the caller:
 * - Fields that the user hasn't changed are sent as they are on the server now.
 * - If another device has changed the same field as the user, an alert says so, and this throws `NotSaved`. The next
 *   save overwrites the other change.
 * - If the server refuses the request, it has changed nothing, so later saves don't take this request into account.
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
    const attempts = getAttempts(formId, opened);
    const earlierRequests = attempts.requests as readonly Request[];
    try {
      const newest = await dispatch(readForUpdate(read));
      const newestRequest = toRequest(newest);
      const earlier = [toRequest(opened), ...earlierRequests];
      const {request, hasClash} = mergeWithClash(earlier, edited, newestRequest, together);
      const hasSeenAlert = hasEqualContent(attempts.recordAtAlert, newestRequest);
      const recordAtAlert = hasClash ? newestRequest : attempts.recordAtAlert;
      // If the user now puts a price back from 50 to 40, the next save has to send 40 as a change:
      // - If the response to this request gets lost, the server may have 50.
      // - If the alert below stops this save, the alert promises that the next save keeps what the form shows.
      attemptsByForm.set(formId, {opened, requests: [...earlierRequests, edited], recordAtAlert});
      if (hasClash && !hasSeenAlert) {
        dispatch(actionsAlert.setCustomAlert(t('error.changed.title'), t('error.changed.message')));
        throw new NotSaved();
      }
      const saved = await dispatch(send(request, newest));
      attemptsByForm.delete(formId);
      return saved;
    } catch (failure) {
      if (isRefused(failure)) attemptsByForm.set(formId, attempts);
      if (reload) fireAndForget(dispatch(reload()));
      throw failure;
    }
  };
