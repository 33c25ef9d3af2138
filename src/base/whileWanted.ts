import {settle} from './showFailure';

/** For an answer that nobody needs later on: it fails then, for the reason in `lateness`, and nobody hears of that. */
export async function whileWanted<Answer>(
  isWanted: () => boolean,
  lateness: string,
  ask: () => Promise<Answer>,
): Promise<Answer> {
  try {
    const answer = await ask();
    if (isWanted()) return answer;
  } catch (failure) {
    throw isWanted() ? failure : settle(failure);
  }
  throw settle(new Error(lateness));
}
