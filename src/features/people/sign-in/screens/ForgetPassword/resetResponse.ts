import * as v from '@badrap/valita';

import {orElse, tryRead} from '@/base/shape';

const ResetResponse = v.object({success: orElse(v.boolean(), false), message: orElse(v.string(), undefined)});

/** What the gateway said to the request for a link. */
export const parsePasswordResetResponse = (response: unknown): {success: boolean; message?: string} =>
  tryRead(ResetResponse, response) ?? {success: false};
