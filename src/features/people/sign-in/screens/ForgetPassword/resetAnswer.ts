import {z} from 'zod';

const Answer = z
  .object({success: z.boolean().catch(false), message: z.string().optional().catch(undefined)})
  .catch({success: false});

/** What the gateway said to the request for a link. */
export const resetAnswerOf = (answer: unknown): z.infer<typeof Answer> => Answer.parse(answer);
