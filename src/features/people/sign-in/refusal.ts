import {isAxiosError} from 'axios';
import {z} from 'zod';

const Refusal = z
  .object({message: z.string().optional().catch(undefined), status: z.unknown().optional()})
  .catch({status: undefined});

/** What the gateway says about a call that it refused. */
export const refusalOf = (failure: unknown) =>
  Refusal.parse(isAxiosError(failure) ? failure.response?.data : undefined);
