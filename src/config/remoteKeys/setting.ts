import * as v from '@badrap/valita';

import {number} from '@/base/shape';

/**
 * A remote setting. `shape`: checks values from the platform. It is only created when needed, since a hundred shapes
 * would slow the start. `builtIn`: the default.
 */
export const setting = <Value>(shape: () => v.Type<Value>, builtIn: NoInfer<Value>) => ({shape, default: builtIn});

export const thaiEnglish = () => v.object({th: v.string(), en: v.string()});

export const titled = () => v.object({title: thaiEnglish(), description: thaiEnglish()});

export const message = () => v.object({message: thaiEnglish()});

/** A date such as "2027-01-31". */
export const date = () => v.string().assert(text => /^\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01])$/.test(text));

/** An address. Removes spaces around it and line breaks. */
export const url = () =>
  v
    .string()
    .map(text => text.trim().replace(/[\t\n\r]/g, ''))
    .assert(text => URL.canParse(text));

export const texts = () => v.array(v.string());
export const numbers = () => v.array(number());
