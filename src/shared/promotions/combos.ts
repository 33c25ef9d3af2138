import {isE2E} from '@/base/build';
import {getCokeComboCorrectPrefixEnabled} from '@/config/flags';
import {currentLocale} from '@/i18n/i18n';
import {getExpatTranslationEnabled, useExpatTranslationEnabled} from '@/shared/shop/expatTranslation';

import type {PartnerComboConfig} from './state/partnerPromotion';

type Naming = Pick<PartnerComboConfig, 'keywordMenuItem'>;

/** What the names of a partner's combos begin with. With the flag off, it is in the app's language for both. */
export const getComboKeyword = (language: 'th' | 'en', partner: Naming | undefined): string =>
  partner?.keywordMenuItem?.[getCokeComboCorrectPrefixEnabled() ? language : currentLocale()] ?? '';

/** The partner with whom the item of this name is a combo. */
export function findComboPartner<Partner extends Naming>(
  name: string | null | undefined,
  partners: Partner[] | undefined,
): Partner | undefined {
  return partners?.find(partner => {
    const keyword = getComboKeyword('th', partner);
    return keyword !== '' && name?.includes(keyword);
  });
}

/** Whether the names of combos are translated for visitors from abroad. */
export const getExpatTranslationCokeMenuEnabled = () => !isE2E() && getExpatTranslationEnabled();
/** Unused. */
export const useExpatTranslationCokeMenuEnabled = () => useExpatTranslationEnabled() && !isE2E();
