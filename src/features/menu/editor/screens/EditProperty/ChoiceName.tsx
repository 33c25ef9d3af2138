/*
 * Keeps the name field and its English translation in step through the choice's form in the store.
 * Typing writes to the store at once; leaving the field with a changed name starts a translation,
 * which `storeTranslation` files if the name is still the same by then. Until
 * `previousPrimaryName` has caught up with the name, the button to the English name stays
 * disabled.
 */
import {useEffect, useEffectEvent, useRef} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {MAX_CHOICE_NAME_LENGTH} from '@/base/constants/limits';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {FormTextField} from '@/ui/FormTextField';
import {Space} from '@/ui/tokens';
import {OtherLanguageButton} from '../../components/OtherLanguageButton';
import {MenuLanguagesKind} from '../../menuLanguagesKind';
import {nameFault} from '../../nameFault';
import {useTranslation} from '../../translation';
import {changeChoice, storeTranslation} from './choiceForm';

/** The name of the choice, and a button to its English name. */
export function ChoiceName() {
  const dispatch = useAppDispatch();
  // Lets the button blur the field. The blur matters beyond the keyboard, since `onBlur` is what
  // starts the translation of a changed name.
  const field = useRef<TextInput>(null);
  const {primaryName, previousPrimaryName, englishName, autoEnglishName} = useAppSelector(
    ({ui}) => ui.editOptionPage.editPropertyValue,
  );
  // The name that the option holds, which typing doesn't change: `changeChoice` writes to
  // `editPropertyValue`, not to `values`. It is undefined if the option has no choice at this
  // index.
  const nameInOption = useAppSelector(
    ({ui: {editOptionPage}}) => editOptionPage.values[editOptionPage.currentPropertyValueIndex]?.primaryName.value,
  );
  const {getEnglishTranslation, isLoading} = useTranslation();
  const name = primaryName.value;

  // `name` is the one from this render, so `storeTranslation` can compare it with the name in the
  // store when the answer arrives. An empty name is stored with an empty translation, without a
  // request.
  const translate = async () => {
    dispatch(storeTranslation(name, name && (await getEnglishTranslation(name))));
  };
  // A choice that was created before the platform translated names has no translation yet.
  const translateIfMissing = useEffectEvent(() => {
    if (name && !autoEnglishName) void translate();
  });
  // Runs once, on mount. With `name` as a dependency, it could ask for a translation on each key
  // press, not just when staff leave the field.
  useEffect(() => translateIfMissing(), []);

  const change = (value: string) => {
    // Replaces the whole field, so an error that `saveChoice` has set gives way to the result for
    // the new text.
    dispatch(changeChoice({primaryName: {value, errorMessage: nameFault(value, nameInOption)}}));
  };
  return (
    <View style={styles.section}>
      <FormTextField
        ref={field}
        $errorMessage={primaryName.errorMessage}
        $label={t('menu_option.choice_name_placeholder')}
        $maxLength={MAX_CHOICE_NAME_LENGTH}
        onBlur={() => name !== previousPrimaryName && void translate()}
        onChangeText={change}
        testID="editProperty_name"
        value={name}
      />
      <View style={styles.wide}>
        <OtherLanguageButton
          disabled={name !== previousPrimaryName}
          hideKeyboardCallback={() => field.current?.blur()}
          loading={isLoading}
          onPress={() =>
            navigate('otherLanguagesName', {
              key: MenuLanguagesKind.OptionProperty,
              english: englishName.value,
              autoEnglish: autoEnglishName,
            })
          }
          translated={englishName.value !== ''}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S12},
  // Undoes the form's padding, since the button has its own margins.
  wide: {marginHorizontal: -Space.S16},
});
