import * as v from '@badrap/valita';

import {tryRead, withFallback} from '@/base/shape';

const ResetResponse = v.object({
  success: withFallback(v.boolean(), false),
  message: withFallback(v.string(), undefined),
});

/** Reads the response to the request for a mail with a link to set a new password. */
export const parsePasswordResetResponse = (response: unknown): {success: boolean; message?: string} =>
  tryRead(ResetResponse, response) ?? {success: false};
