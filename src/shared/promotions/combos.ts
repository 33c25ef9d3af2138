import {isE2E} from '@/base/build';
import {getCokeComboCorrectPrefixEnabled} from '@/config/flags';
import {currentLocale} from '@/i18n/i18n';
import {getExpatTranslationEnabled, useExpatTranslationEnabled} from '@/shared/shop/expatTranslation';

import type {PartnerComboConfig} from './state/partnerPromotion';

type Naming = Pick<PartnerComboConfig, 'keywordMenuItem'>;

/**
 * Returns the text with which the names of a partner's combos begin. While the flag for the correct prefix is off, the
 * text is in the app's language, and `language` is ignored.
 */
export function getComboKeyword(language: 'th' | 'en', partner: Naming | undefined): string {
  const keywordLanguage = getCokeComboCorrectPrefixEnabled() ? language : currentLocale();
  return partner?.keywordMenuItem?.[keywordLanguage] ?? '';
}

/** Returns the partner brand of a combo, or undefined if the item isn't a combo. */
export function findComboPartner<Partner extends Naming>(
  name: string | null | undefined,
  partners: Partner[] | undefined,
): Partner | undefined {
  return partners?.find(partner => {
    const keyword = getComboKeyword('th', partner);
    return keyword !== '' && name?.includes(keyword);
  });
}

/** True if the platform translates the names of all combos for foreign customers. Off in end-to-end tests. */
export const getExpatTranslationCokeMenuEnabled = () => !isE2E() && getExpatTranslationEnabled();
/** Unused. */
export const useExpatTranslationCokeMenuEnabled = () => useExpatTranslationEnabled() && !isE2E();
