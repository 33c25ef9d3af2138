import * as v from '@badrap/valita';

import {orElse, tryRead} from '@/base/shape';

const ResetResponse = v.object({success: orElse(v.boolean(), false), message: orElse(v.string(), undefined)});

/** Reads the response to the request for a mail with a link to set a new password. */
export const parsePasswordResetResponse = (response: unknown): {success: boolean; message?: string} =>
  tryRead(ResetResponse, response) ?? {success: false};
