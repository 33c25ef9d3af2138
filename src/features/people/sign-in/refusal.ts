import * as v from '@badrap/valita';
import {isAxiosError} from 'axios';

import {tryRead, withFallback} from '@/base/shape';

const Refusal = v.object({message: withFallback(v.string(), undefined), status: v.unknown().optional()});

/** Returns the message and status in the body of a REST request's error response. `{}` for other failures. */
export const refusalOf = (failure: unknown): {message?: string; status?: unknown} =>
  (isAxiosError(failure) && tryRead(Refusal, failure.response?.data)) || {};
