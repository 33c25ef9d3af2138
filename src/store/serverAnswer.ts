import {t} from '@/i18n/i18n';
import {WordedFailure} from '@/services/api/failure';

export class NoResult extends Error {
  constructor() {
    super('No data presented in the GraphQL response');
  }
}

/** Returns the result of a response, or throws if there is none. */
export function required<Result>(result: Result | null | undefined): Result {
  if (result === null || result === undefined) throw new NoResult();
  return result;
}

/** The server has refused a change without a reason, so the error popup shows a general text. */
class Refusal extends WordedFailure {
  readonly popup = {explanation: t('error.unable_to_process')};
}

/** Returns the result of a change, or throws if there is none, or if the server has refused the change. */
export function accepted<Result extends {success?: boolean | null}>(result: Result | null | undefined): Result {
  const change = required(result);
  if (change.success === false) throw new Refusal('The server refused the change');
  return change;
}
