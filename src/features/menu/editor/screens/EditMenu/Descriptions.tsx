/*
 * Renders the two description fields and keeps the English text in step with the Thai one while
 * translation is on. Both fields read from and write to the item form. A map in a ref remembers
 * which English text belonged to which Thai text for as long as the component is mounted.
 */
import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AutoTranslate} from '@/shared/shop/AutoTranslate';
import {useExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {GrowingField} from '@/ui/GrowingField';
import {Space} from '@/ui/tokens';
import {useChangeItemForm, useItemFormFields} from '../../useItemForm';
import {Section} from './Section';

/** The description of the item in Thai and English. */
export function Descriptions() {
  const change = useChangeItemForm();
  const isTranslationOn = useExpatTranslationEnabled();
  const {primaryDescription, englishDescription, isComboMenu, isBundleMenu, isMartPharmacy, params} = useItemFormFields(
    'primaryDescription',
    'englishDescription',
    'isComboMenu',
    'isBundleMenu',
    'isMartPharmacy',
    'params',
  );
  const item = params?.item;
  const isLocked = isComboMenu || isBundleMenu || isMartPharmacy;
  // True while both texts equal those of the stored item and the English one is its automatic
  // translation. An edit to either field hides the note, and a new item never shows it.
  const isEnglishAutomatic =
    isTranslationOn &&
    item?.description?.primary === primaryDescription.value &&
    item.descriptionAutoTranslate?.english === englishDescription.value;

  // If staff restore an earlier text, its English translation comes back.
  const englishByText = useRef(new Map<string, string>());
  // The old pair is stored before the lookup. With translation on, going from 'A' with English
  // 'Hot' to 'AB' stores 'A' and empties the English text; going back to 'A' finds 'Hot' again.
  // With translation off, english is false, its spread adds nothing, and the English text stays.
  const changePrimary = (value: string) => {
    englishByText.current.set(primaryDescription.value, englishDescription.value);
    const english = isTranslationOn && {englishDescription: {value: englishByText.current.get(value) ?? ''}};
    change({primaryDescription: {value}, thaiDescription: {value}, ...english});
  };
  return (
    <Section title={t('menu.menuDescriptionTitle')}>
      <View style={styles.fields}>
        <GrowingField
          $label={`${t('menu.menu_description')} ${t('field_lang.thai')}`}
          editable={!isLocked}
          onChangeText={changePrimary}
          testID="editMenu_description"
          value={primaryDescription.value}
        />
        <GrowingField
          $label={`${t('menu.menu_description')} ${t('field_lang.english')}`}
          editable={!isLocked}
          onChangeText={value => change({englishDescription: {value}})}
          testID="editMenu_englishDescription"
          value={englishDescription.value}
        />
      </View>
      {isEnglishAutomatic && <AutoTranslate title={t('expat.autoTranslateInfo.title')} />}
    </Section>
  );
}

const styles = StyleSheet.create({fields: {gap: Space.S12, paddingTop: Space.S8}});
