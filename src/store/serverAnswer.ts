import {t} from '@/i18n/i18n';
import {WordedFailure} from '@/services/api/failure';

/** The server has answered, but without what it was asked for. */
export class NoResult extends Error {
  constructor() {
    super('No data presented in the GraphQL response');
  }
}

/** An answer without its result is a failure, though the call itself reported none. */
export function required<Result>(result: Result | null | undefined): Result {
  if (result === null || result === undefined) throw new NoResult();
  return result;
}

/** The server has said no, and not why. */
class Refusal extends WordedFailure {
  readonly popup = {explanation: t('error.unable_to_process')};
}

/** For changes that the server can refuse in a call that went well. */
export function accepted<Result extends {success?: boolean | null}>(result: Result | null | undefined): Result {
  const answer = required(result);
  if (answer.success === false) throw new Refusal('The server refused the change');
  return answer;
}
