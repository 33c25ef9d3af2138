import * as v from '@badrap/valita';

import {orElse, tryRead} from '@/base/shape';

const Answer = v.object({success: orElse(v.boolean(), false), message: orElse(v.string(), undefined)});

/** What the gateway said to the request for a link. */
export const parsePasswordResetAnswer = (answer: unknown): {success: boolean; message?: string} =>
  tryRead(Answer, answer) ?? {success: false};
