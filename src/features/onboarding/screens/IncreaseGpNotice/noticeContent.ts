import * as v from '@badrap/valita';

import {number, numeric, orElse, read} from '@/base/shape';
import {isThaiLocale} from '@/i18n/i18n';
import type {NoticePopup} from '@/shared/gp-notices/noticePopup';

const percentSchema = v.union(v.string(), number(), v.null()).optional();

const contentSchema = v.object({
  /** HTML, like the other. */
  topContent: v.string().nullable().optional(),
  bottomContent: v.string().nullable().optional(),
  oldGPPercent: percentSchema,
  newGPPercent: percentSchema,
  /** Seconds. */
  effectiveDate: orElse(numeric(), 0),
});

export type NoticeContent = v.Infer<typeof contentSchema>;

/** What a notice says in the user's language. It comes as a record written in a text: nothing when that can't be read. */
export function readContent({contentThai, contentEnglish}: NoticePopup): NoticeContent | undefined {
  try {
    return read(contentSchema, JSON.parse((isThaiLocale() ? contentThai : contentEnglish) ?? ''));
  } catch {
    return undefined;
  }
}
