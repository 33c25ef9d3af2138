import * as v from '@badrap/valita';

import {number} from '@/base/shape';

/**
 * One remote setting: what a fetched value must look like, and what holds until a good one has arrived. The shape is
 * only built when a value is checked, so that the start of the app doesn't pay for a hundred of them.
 */
export const setting = <Value>(shape: () => v.Type<Value>, builtIn: NoInfer<Value>) => ({shape, default: builtIn});

/** A text in the two languages that the platform's texts come in. */
export const thaiEnglish = () => v.object({th: v.string(), en: v.string()});

export const message = () => v.object({message: thaiEnglish()});

/** YYYY-MM-DD. */
export const date = () => v.string().assert(text => /^\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01])$/.test(text));

/** An address, without the blanks and line breaks that got into it. */
export const url = () =>
  v
    .string()
    .map(text => text.trim().replace(/[\t\n\r]/g, ''))
    .assert(text => URL.canParse(text));

export const texts = () => v.array(v.string());
export const numbers = () => v.array(number());
