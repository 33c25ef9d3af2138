/*
 * Renders the name fields of an option, all bound to the shared `editOptionPage` state, so a
 * parent passes in only flags and no values. Typing goes straight to the store and comes back
 * through the selector as the value of the field. A shop with translations gets a primary and a
 * Thai field plus a button that opens the other languages, and leaving the primary field settles
 * the English name. A shop without them gets three plain fields, and nothing is translated on
 * blur.
 */
import {type ComponentProps, useRef} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {MAX_OPTION_NAME_LENGTH} from '@/base/constants/limits';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {FormTextField} from '@/ui/FormTextField';
import {Space} from '@/ui/tokens';
import {OtherLanguageButton} from '../../components/OtherLanguageButton';
import {MenuLanguagesKind} from '../../menuLanguagesKind';
import {matchEnglishToName} from '../../namedForm';
import {type EditOptionPage, eventEditOptionPage} from '../../state/editOptionPage';
import {holdsPreset} from './optionForm';
import {useFillEnglishName} from './useFillEnglishName';

/**
 * `value` is left out because the field takes it from the store, so a caller can't pass a second
 * source for it.
 */
type NameProps = Omit<ComponentProps<typeof FormTextField>, 'value'> & {
  /**
   * Serves as the key for both reading and writing the state, and as the end of the test id.
   */
  field: 'primaryName' | 'thaiName' | 'englishName';
};

/** A field for a name. While it has the focus, the screen shows the presets. */
function NameField({field, onBlur, ...rest}: NameProps) {
  const dispatch = useAppDispatch();
  const {value, errorMessage} = useAppSelector(({ui}) => ui.editOptionPage[field]);
  // Typing stores a new `{value}` object without an `errorMessage`, so the message of an earlier
  // failed save isn't carried over to the changed name.
  const changeForm = (change: Partial<EditOptionPage>) => dispatch(eventEditOptionPage.setEditOptionPage(change));
  return (
    <FormTextField
      $errorMessage={errorMessage}
      $maxLength={MAX_OPTION_NAME_LENGTH}
      {...rest}
      onBlur={event => {
        // Runs before the handler of the caller, which may still need to change the same page
        // state, as `finishName` does.
        changeForm({showPreset: false});
        onBlur?.(event);
      }}
      onChangeText={text => changeForm({[field]: {value: text}})}
      onFocus={() => changeForm({showPreset: true})}
      testID={`editOption_${field}`}
      value={value}
    />
  );
}

type Props = {
  /** Whether the platform translates the names of the shop. */
  isTranslated: boolean;
  /**
   * Reaches the primary name in both variants; the other fields never take the focus by
   * themselves.
   */
  autoFocus: boolean;
};

/** The names of the option in each language. */
export const MenuPropertyName = ({isTranslated, autoFocus}: Props) => (
  <View style={styles.names}>
    {isTranslated ? <TranslatedNames autoFocus={autoFocus} /> : <TypedNames autoFocus={autoFocus} />}
  </View>
);

/** For shops without translations: staff type the name in each language. */
const TypedNames = ({autoFocus}: {autoFocus: boolean}) => (
  <>
    <NameField field="primaryName" $label={t('menu_option.option_name_placeholder')} autoFocus={autoFocus} />
    <AppText>{t('menu_option.option_name_th')}</AppText>
    <NameField field="thaiName" $hideLabel $label={t('menu_option.option_name_th_placeholder')} />
    <AppText>{t('menu_option.option_name_en')}</AppText>
    <NameField field="englishName" $hideLabel $label={t('menu_option.option_name_en_placeholder')} />
  </>
);

/** For shops with translations: the platform translates the name when its field loses the focus. */
function TranslatedNames({autoFocus}: {autoFocus: boolean}) {
  const dispatch = useAppDispatch();
  // Lets the language button blur the primary name. That blur runs `finishName`, so the name is
  // settled without a press elsewhere.
  const field = useRef<TextInput>(null);
  const form = useAppSelector(({ui}) => ui.editOptionPage);
  const [translate, isTranslating] = useFillEnglishName();
  const {previousPrimaryName, englishName, autoEnglishName} = form;
  const name = form.primaryName.value;

  const finishName = () => {
    // A preset has its own English name.
    if (holdsPreset(form)) {
      // The language button is disabled while the name differs from `previousPrimaryName`. Filling
      // in a preset doesn't set that value, so without this step the button would stay disabled
      // for a preset name.
      dispatch(eventEditOptionPage.setEditOptionPage({previousPrimaryName: name}));
      return;
    }
    // Clearing `usePreset` makes `holdsPreset` false from here on, even if staff later type the
    // name of a preset by hand.
    dispatch(eventEditOptionPage.setEditOptionPage({...matchEnglishToName(form), usePreset: false}));
    // `previousPrimaryName` comes from the last render, so the dispatch above doesn't affect this
    // comparison. Going from "Cup" to "Size" translates "Size"; leaving "Size" unchanged, or an
    // empty field, requests nothing.
    if (name && name !== previousPrimaryName) void translate(name);
  };
  // The English name has no field of its own in this variant, so its error appears below the
  // button that leads to it.
  return (
    <>
      <AppText fontWeight="Bold" fontSize="S16">
        {t('menu_option.option_name')}
      </AppText>
      <NameField
        ref={field}
        field="primaryName"
        $label={t('menu_option.primaryName')}
        autoFocus={autoFocus}
        onBlur={finishName}
      />
      <NameField field="thaiName" $hideLabel $label={t('menu_option.thName')} />
      <View style={styles.wide}>
        <OtherLanguageButton
          disabled={name !== previousPrimaryName}
          hideKeyboardCallback={() => field.current?.blur()}
          loading={isTranslating}
          onPress={() =>
            navigate('otherLanguagesName', {
              key: MenuLanguagesKind.MenuOption,
              english: englishName.value,
              autoEnglish: autoEnglishName,
            })
          }
          translated={englishName.value !== ''}
        />
      </View>
      {englishName.errorMessage && <ErrorText style={styles.error}>{englishName.errorMessage}</ErrorText>}
    </>
  );
}

const styles = StyleSheet.create({
  names: {gap: Space.S8, padding: Space.S16, paddingBottom: 0},
  // Undoes the form's padding, since the button has its own margins.
  wide: {marginHorizontal: -Space.S16},
  error: {marginLeft: Space.S12},
});
