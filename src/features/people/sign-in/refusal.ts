import * as v from '@badrap/valita';
import {isAxiosError} from 'axios';

import {orElse, tryRead} from '@/base/shape';

const Refusal = v.object({message: orElse(v.string(), undefined), status: v.unknown().optional()});

/** What the gateway says about a call that it refused. */
export const refusalOf = (failure: unknown): {message?: string; status?: unknown} =>
  (isAxiosError(failure) && tryRead(Refusal, failure.response?.data)) || {};
