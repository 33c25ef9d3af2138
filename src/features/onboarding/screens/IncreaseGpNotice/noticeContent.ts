import {z} from 'zod';

import {isThaiLocale} from '@/i18n/i18n';
import type {NoticePopup} from '@/shared/gp-notices/noticePopup';

const text = z.union([z.string(), z.number()]).nullish();

const content = z.object({
  /** HTML, like the other. */
  topContent: z.string().nullish(),
  bottomContent: z.string().nullish(),
  oldGPPercent: text,
  newGPPercent: text,
  /** Seconds. */
  effectiveDate: z.coerce.number().catch(0),
});

export type NoticeContent = z.infer<typeof content>;

/** What a notice says in the user's language. It comes as a record written in a text: nothing when that can't be read. */
export function readContent({contentThai, contentEnglish}: NoticePopup): NoticeContent | undefined {
  try {
    return content.parse(JSON.parse((isThaiLocale() ? contentThai : contentEnglish) ?? ''));
  } catch {
    return undefined;
  }
}
