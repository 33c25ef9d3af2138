import * as v from '@badrap/valita';

import {number, numeric, read, withFallback} from '@/base/shape';
import {isThaiLocale} from '@/i18n/i18n';
import type {GpNotice} from '@/shared/gp-notices/noticePopup';

const percentSchema = v.union(v.string(), number(), v.null()).optional();

const contentSchema = v.object({
  /** HTML, like `bottomContent`. */
  topContent: v.string().nullable().optional(),
  bottomContent: v.string().nullable().optional(),
  oldGPPercent: percentSchema,
  newGPPercent: percentSchema,
  /** In seconds, as a number or text. */
  effectiveDate: withFallback(numeric(), 0),
});

export type NoticeContent = v.Infer<typeof contentSchema>;

/** Returns the notice's content in the user's language, or `undefined` if its JSON text is invalid. */
export function readContent({contentThai, contentEnglish}: GpNotice): NoticeContent | undefined {
  try {
    return read(contentSchema, JSON.parse((isThaiLocale() ? contentThai : contentEnglish) ?? ''));
  } catch {
    return undefined;
  }
}
