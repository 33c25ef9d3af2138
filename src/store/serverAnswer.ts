import {t} from '@/i18n/i18n';
import {WordedFailure} from '@/services/api/failure';

/** Thrown by `required` if a response lacks its result. */
export class NoResult extends Error {
  constructor() {
    super('No data presented in the GraphQL response');
  }
}

/** Returns the result of a response, or throws `NoResult` if it is missing. */
export function required<Result>(result: Result | null | undefined): Result {
  if (result === null || result === undefined) throw new NoResult();
  return result;
}

/** Thrown if the server refuses a change without a reason. `popup`: the text that the error popup shows. */
class Refusal extends WordedFailure {
  readonly popup = {explanation: t('error.unable_to_process')};
}

/** Returns the result of a change, or throws if it is missing or says `success: false`. */
export function accepted<Result extends {success?: boolean | null}>(result: Result | null | undefined): Result {
  const change = required(result);
  if (change.success === false) throw new Refusal('The server refused the change');
  return change;
}
