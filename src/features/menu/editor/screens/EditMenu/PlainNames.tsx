/*
 * Shows the main name field and the suggestions, followed by either the fields for other languages
 * or a link that unfolds them. The fields get their shared props from the caller; only the
 * unfolding is kept here.
 */
import {useState} from 'react';
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {LinkButton} from '@/ui/LinkButton';
import {useItemFormFields} from '../../useItemForm';
import {ItemNameField, type NamesProps} from './ItemNameField';

/** The names in shops without translations. The fields for Thai and English are folded while both are empty. */
export function PlainNames({commonProps, mainNameProps, suggestions, title}: NamesProps & {title: string}) {
  const {thaiName, englishName, isPartnerMenu} = useItemFormFields('thaiName', 'englishName', 'isPartnerMenu');
  // Set to true by the link and never back to false, so fields that were unfolded by hand stay
  // open until the component unmounts.
  const [isOpened, setIsOpened] = useState(false);
  // One filled name is enough: with an English name and no Thai one, both fields show without a
  // press. A partner menu skips the link as well, but gets only the English field, because the
  // Thai one is left out below.
  const showsOtherLanguages = isOpened || isPartnerMenu || thaiName.value !== '' || englishName.value !== '';
  return (
    <>
      <ItemNameField {...commonProps} {...mainNameProps} nameKey="primaryName" />
      {suggestions}
      {showsOtherLanguages ? (
        <>
          {!isPartnerMenu && (
            <ItemNameField
              {...commonProps}
              $label={`${title} ${t('field_lang.thai')}`}
              nameKey="thaiName"
              testID="editMenu_thaiName"
            />
          )}
          <ItemNameField
            {...commonProps}
            $label={`${title} ${t('field_lang.english')}`}
            nameKey="englishName"
            testID="editMenu_englishName"
          />
        </>
      ) : (
        <LinkButton
          endIcon="DownArrow"
          onPress={() => setIsOpened(true)}
          style={styles.link}
          text={t('martMenu.otherLanguage')}
          testID="editMenu_otherLanguages"
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({link: {alignSelf: 'flex-end'}});
