/*
 * Shows the name fields together with a button that leads to the names in other languages. Leaving
 * the main field runs finishName, which first brings the English name in line with the typed one
 * and then asks for a translation if there is none. The button works only while the name is
 * finished, so the other screen gets an English name that belongs to the current name.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {ErrorText} from '@/ui/ErrorText';
import {Space} from '@/ui/tokens';
import {OtherLanguageButton} from '../../components/OtherLanguageButton';
import {MenuLanguagesKind} from '../../menuLanguagesKind';
import {matchEnglishToName} from '../../namedForm';
import {nameFault} from '../../nameFault';
import {useChangeItemForm, useItemFormFields} from '../../useItemForm';
import {ItemNameField, type NamesProps} from './ItemNameField';
import {useItemTranslation} from './useItemTranslation';

/**
 * The names in shops with translations. Staff can change the English name on another screen. If the name has no
 * translation yet, the platform translates it when the editor opens, or when the name field loses the focus.
 */
export function TranslatedNames({commonProps, mainNameProps, suggestions}: NamesProps) {
  const nameField = useRef<TextInput>(null);
  const change = useChangeItemForm();
  const [translate, isTranslating] = useItemTranslation();
  const {isPartnerMenu, isBundleMenu, ...form} = useItemFormFields(
    'primaryName',
    'englishName',
    'autoEnglishName',
    'previousPrimaryName',
    'formerEnglish',
    'isPartnerMenu',
    'isBundleMenu',
  );
  const {englishName, autoEnglishName} = form;
  const name = form.primaryName.value;
  /** False from the first change of the name until staff leave the field. */
  const isNameFinished = name === form.previousPrimaryName;

  // The state keeps the answer of the first render. A new item starts with an empty name, so
  // typing one later doesn't set this to true; that case is left to finishName.
  const [lacksTranslationOnOpen] = useState(name !== '' && autoEnglishName === '');
  // Lets the effect call the current translate without depending on it. As a dependency, a new
  // function on a later render would start the translation again.
  const translateOnOpen = useEffectEvent(translate);
  useEffect(() => {
    if (lacksTranslationOnOpen) translateOnOpen();
  }, [lacksTranslationOnOpen]);

  const finishName = () => {
    const english = matchEnglishToName(form);
    change(english);
    // Checks the result of the match, not autoEnglishName from above, which still has the value
    // from before the change.
    if (name !== '' && english.autoEnglishName === '') translate();
  };
  /** Leaving the field starts the translation. */
  const blurName = () => {
    // The blur calls finishName through onBlur of the field, so the name isn't finished a second
    // time here.
    if (nameField.current?.isFocused()) nameField.current.blur();
  };
  // The other screen gets both the current English name and the automatic one. Partner menus and
  // bundles can't have their English name changed there.
  const openOtherLanguages = () =>
    navigate('otherLanguagesName', {
      key: MenuLanguagesKind.Menu,
      english: englishName.value,
      autoEnglish: autoEnglishName,
      isEnglishDisabled: isPartnerMenu || isBundleMenu,
    });
  // The error text is left out while the English name equals the automatic one, so a fault shows
  // only for a name that differs from it.
  return (
    <>
      <ItemNameField {...commonProps} {...mainNameProps} ref={nameField} nameKey="primaryName" onBlur={finishName} />
      {suggestions}
      {!isPartnerMenu && (
        <ItemNameField {...commonProps} $label={t('field_lang.thai')} nameKey="thaiName" testID="editMenu_thaiName" />
      )}
      <View style={styles.wide}>
        <OtherLanguageButton
          disabled={!isNameFinished}
          hideKeyboardCallback={blurName}
          loading={isTranslating}
          onPress={openOtherLanguages}
          translated={englishName.value !== ''}
        />
      </View>
      {englishName.value !== autoEnglishName && (
        <ErrorText>{nameFault(englishName.value, commonProps.openedForm.englishName.value)}</ErrorText>
      )}
    </>
  );
}

/**
 * The negative margin widens the button by S16 on both sides, beyond the fields above it.
 */
const styles = StyleSheet.create({wide: {marginHorizontal: -Space.S16}});
