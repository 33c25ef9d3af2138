import type {UpdateMenuInput} from '@/services/graphql/types.generated';
import {sanitizeName} from '@/shared/menu/names';
import {getComboKeyword, getExpatTranslationCokeMenuEnabled} from '@/shared/promotions/combos';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {getTypedEnglish, matchEnglishToName} from './namedForm';
import type {ItemForm} from './state/editMenuPage';

/** Returns the names that are sent and validated. */
export const namesToSend = (form: ItemForm) => ({
  primary: sanitizeName(form.primaryName.value),
  english: sanitizeName(getEnglishName(form)),
  thai: sanitizeName(form.thaiName.value),
});

/** Returns the English name to send. If it is empty, the platform translates the name. */
function getEnglishName(form: ItemForm): string {
  const isTranslationOn = getExpatTranslationEnabled();
  if (!isTranslationOn) return form.englishName.value;
  // Staff can't rename a partner's item.
  if (form.isPartnerMenu) return form.params?.item?.name.english ?? '';
  const isTranslatedCombo = form.isComboMenu && getExpatTranslationCokeMenuEnabled();
  // For a combo, the platform's translation is sent, too. `getTypedEnglish` would leave it out.
  if (isTranslatedCombo) return matchEnglishToName(form).englishName.value;
  return getTypedEnglish(form);
}

const addPrefix = (keyword: string, name?: string | null) => (keyword ? `${keyword} ${name ?? ''}` : name);

/**
 * Returns the input with the partner's keywords in front of the names. The platform recognizes a combo by these
 * keywords.
 */
export function mutateComboMenu(input: UpdateMenuInput, partner: PartnerComboConfig | undefined): UpdateMenuInput {
  const {primary, thai, english} = input.menu.name;
  const thaiKeyword = getComboKeyword('th', partner);
  const englishKeyword = getComboKeyword('en', partner);
  // With an empty English name, the platform translates the name.
  const isTranslatedByPlatform = !english && getExpatTranslationCokeMenuEnabled();
  const name = {
    primary: addPrefix(thaiKeyword, primary),
    thai: addPrefix(thaiKeyword, thai),
    english: isTranslatedByPlatform ? english : addPrefix(englishKeyword, english),
  };
  return {...input, menu: {...input.menu, name}};
}
