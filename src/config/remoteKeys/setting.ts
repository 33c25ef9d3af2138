import {z} from 'zod';

/**
 * One remote setting: what a fetched value must look like, and what holds until a good one has arrived. The shape is
 * only built when a value is checked, so that the start of the app doesn't pay for a hundred of them.
 */
export const setting = <Shape extends z.ZodType>(shape: () => Shape, builtIn: NoInfer<z.infer<Shape>>) => ({
  shape,
  default: builtIn,
});

/** A text in the two languages that the platform's texts come in. */
export const thaiEnglish = () => z.object({th: z.string(), en: z.string()});

export const message = () => z.object({message: thaiEnglish()});

/** YYYY-MM-DD. */
export const date = () => z.string().regex(/^\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01])$/);

export const texts = () => z.array(z.string());
export const numbers = () => z.array(z.number());
