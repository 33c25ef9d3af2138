import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {isSame} from '@/base/mergeChanges';
import {isRefused} from '@/services/graphql/errors';
import {eventTries, type Try} from '../state/tries';
import type {AppThunk} from '../types';
import {NotSaved, readForUpdate} from './newestRecord';

type NewForm<Stored, Request, Saved> = {
  /** Tells the open form from others: its `useId()`. This room's guide says more. */
  form: string;
  /** All records among which one would be that was made of one of these requests. */
  read: (requests: Request[]) => AppThunk<Promise<Stored[]>>;
  /** What the form says, without its photo. */
  edited: Request;
  /** The address of the form's photo. The server gives it another one each time it is sent. */
  photo?: unknown;
  /** What `edited` would be of a record. What the server doesn't tell, or writes in its own way, comes from the request. */
  untouched: (record: Stored, request: Request) => Request;
  /** Makes the record, or changes the one that an earlier try has made. What it refuses by itself fails with `NotSaved`. */
  save: (made?: Stored) => AppThunk<Promise<Saved>>;
  /** Loads the list behind the form again, after a failure: it may be there. */
  reload?: () => AppThunk<Promise<unknown>>;
};

/**
 * The way in which a form makes something new, and makes it once, also when an answer gets lost: what has come since a
 * try, and says what that one said, is its result. Gives what was saved, or the record that says all of it already.
 */
export const createRecordOnce =
  <Stored extends {id: unknown}, Request extends object, Saved>({
    form,
    read,
    edited,
    photo,
    untouched,
    save,
    reload,
  }: NewForm<Stored, Request, Saved>): AppThunk<Promise<Saved | Stored>> =>
  async (dispatch, getState) => {
    const saysSame = ({request}: Try<Request>) => isSame(request, edited);
    // Whoever has left a form after a failure types the same once more, and means the same record. But a form that was left
    // with something else has made that, if anything: it stays beside what is typed now.
    const tries = Object.entries(getState().tries as Record<string, Try<Request>[]>).flatMap(([key, each]) =>
      key === form || each.slice(-1).some(saysSame) ? each : each.filter(saysSame),
    );
    const outdated = tries.filter(each => !saysSame(each) || !isSame(each.photo, photo));
    const isResult = (record: Stored, {request, idsBefore}: Try<Request>) =>
      !idsBefore.includes(record.id) && isSame(untouched(record, request), request);

    const look = read([...tries.map(({request}) => request), edited]);
    const reloadList = () => reload && fireAndForget(dispatch(reload()));
    /** The record is there: what was tried for it would else be taken for the next one's. */
    const finish = <Result>(result: Result) => {
      dispatch(eventTries.forget(form));
      return result;
    };

    const records = await dispatch(readForUpdate(look));
    const results = records.filter(record => tries.some(each => isResult(record, each)));
    const complete = results.find(record => !outdated.some(each => isResult(record, each)));
    const [made] = results;
    const idsBefore = records.filter(record => record !== made).map(({id}) => id);
    const current = {request: edited, photo, idsBefore};
    // Also of a complete record: what left forms have tried for it is forgotten together with this form's tries.
    dispatch(eventTries.keep({form, tries: [...tries, current]}));
    if (complete) {
      reloadList();
      return finish(complete);
    }
    try {
      return finish(await dispatch(save(made)));
    } catch (failure) {
      if (!(failure instanceof NotSaved)) reloadList();
      if (isRefused(failure)) {
        // The network may have repeated the request by itself, and the server refuses what it has made just before.
        const [found = []] = await execPromise(dispatch(look));
        const repeated = found.find(record => isResult(record, current));
        if (repeated) return finish(repeated);
      }
      if (failure instanceof NotSaved || isRefused(failure)) dispatch(eventTries.keep({form, tries}));
      throw failure;
    }
  };
