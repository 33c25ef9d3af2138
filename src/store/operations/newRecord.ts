import {fireAndForget} from '@/base/fireAndForget';
import {isSame} from '@/base/mergeChanges';
import {isRefused} from '@/services/graphql/errors';
import {eventTries} from '../state/tries';
import type {AppThunk} from '../types';
import {NotSaved, readNewest} from './newestRecord';

type NewForm<Stored, Request, Saved> = {
  /** Tells the open form from others: its `useId()`. The first page of several hands its own on. */
  form: string;
  /** All records among which one would be that an earlier try has made, the newest first. `sent`: those tries. */
  read: (sent: Request[]) => AppThunk<Promise<Stored[]>>;
  /** What the form says. */
  edited: Request;
  /** The same of a record. What the server doesn't tell of it, or writes in its own way, is taken from the request. */
  untouched: (record: Stored, sent: Request) => Request;
  /**
   * Makes the record, or changes the one that an earlier try has made. A check that would refuse that one belongs here,
   * and fails with `NotSaved`.
   */
  save: (made?: Stored) => AppThunk<Promise<Saved>>;
  /** Loads the list behind the form again, after a failure: it may be there. */
  reload?: () => AppThunk<Promise<unknown>>;
};

/**
 * The way in which a form makes something new, and makes it once: after a try that failed, the next one looks first
 * whether it has worked all the same. Gives what was saved, or the record that says all of it already.
 */
export const saveNew =
  <Stored, Request extends object, Saved>({
    form,
    read,
    edited,
    untouched,
    save,
    reload,
  }: NewForm<Stored, Request, Saved>): AppThunk<Promise<Saved | Stored>> =>
  async (dispatch, getState) => {
    // Whoever has left the form after a failure types the same once more.
    const tries = Object.entries(getState().tries).filter(
      ([key, {sent}]) => key === form || sent.some(request => isSame(request, edited)),
    );
    const sent = tries.flatMap(([, {sent}]) => sent) as Request[];
    const reloadList = () => reload && fireAndForget(dispatch(reload()));
    const forget = () => {
      for (const [key] of [...tries, [form]]) dispatch(eventTries.forget(key));
    };

    const records = sent.length > 0 ? await dispatch(readNewest(read(sent))) : [];
    const saidBy = (record: Stored) => sent.filter(request => isSame(untouched(record, request), request));
    const made = records.filter(record => saidBy(record).length > 0);
    const done = made.find(record => saidBy(record).every(request => isSame(request, edited)));
    if (done) {
      forget();
      reloadList();
      return done;
    }

    dispatch(eventTries.keep({form, sent: [...sent, edited]}));
    try {
      const saved = await dispatch(save(made[0]));
      forget();
      return saved;
    } catch (failure) {
      const isUnsent = failure instanceof NotSaved;
      // What looks like this try is then somebody else's.
      if (isUnsent || isRefused(failure)) dispatch(eventTries.keep({form, sent}));
      if (!isUnsent) reloadList();
      throw failure;
    }
  };
