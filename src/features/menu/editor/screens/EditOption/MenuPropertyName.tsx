import {type ComponentProps, useRef} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {MAX_OPTION_NAME_LENGTH} from '@/base/constants/limits';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Red, Space} from '@/ui/tokens';
import {OtherLanguageButton} from '../../components/OtherLanguageButton';
import {MenuLanguagesKind} from '../../menuLanguagesKind';
import {matchEnglishToName} from '../../namedForm';
import {type EditOptionPage, eventEditOptionPage} from '../../state/editOptionPage';
import {holdsPreset} from './optionForm';
import {useFillEnglishName} from './useFillEnglishName';

type NameProps = Omit<ComponentProps<typeof FormTextField>, 'value'> & {
  field: 'primaryName' | 'thaiName' | 'englishName';
};

/** A field for a name. While it has the focus, the screen shows the presets. */
function Name({field, onBlur, ...rest}: NameProps) {
  const dispatch = useAppDispatch();
  const {value, errorMessage} = useAppSelector(({ui}) => ui.editOptionPage[field]);
  const set = (change: Partial<EditOptionPage>) => dispatch(eventEditOptionPage.setEditOptionPage(change));
  return (
    <FormTextField
      $errorMessage={errorMessage}
      $maxLength={MAX_OPTION_NAME_LENGTH}
      {...rest}
      onBlur={event => {
        set({showPreset: false});
        onBlur?.(event);
      }}
      onChangeText={text => set({[field]: {value: text}})}
      onFocus={() => set({showPreset: true})}
      testID={`editOption_${field}`}
      value={value}
    />
  );
}

type Props = {
  /** Whether the platform translates the names of the shop. Otherwise there is a field for the English name. */
  isTranslated: boolean;
  autoFocus: boolean;
};

/** The names of the option in each language. */
export const MenuPropertyName = ({isTranslated, autoFocus}: Props) => (
  <View style={styles.names}>
    {isTranslated ? <TranslatedNames autoFocus={autoFocus} /> : <AllNames autoFocus={autoFocus} />}
  </View>
);

const AllNames = ({autoFocus}: {autoFocus: boolean}) => (
  <>
    <Name field="primaryName" $label={t('menu_option.option_name_placeholder')} autoFocus={autoFocus} />
    <AppText>{t('menu_option.option_name_th')}</AppText>
    <Name field="thaiName" $hideLabel $label={t('menu_option.option_name_th_placeholder')} />
    <AppText>{t('menu_option.option_name_en')}</AppText>
    <Name field="englishName" $hideLabel $label={t('menu_option.option_name_en_placeholder')} />
  </>
);

function TranslatedNames({autoFocus}: {autoFocus: boolean}) {
  const dispatch = useAppDispatch();
  const field = useRef<TextInput>(null);
  const page = useAppSelector(({ui}) => ui.editOptionPage);
  const [translate, isTranslating] = useFillEnglishName();
  const {previousPrimaryName, englishName, autoEnglishName} = page;
  const name = page.primaryName.value;

  const finishName = () => {
    const usePreset = holdsPreset(page);
    const names = usePreset ? {previousPrimaryName: name} : matchEnglishToName(page);
    dispatch(eventEditOptionPage.setEditOptionPage({...names, usePreset}));
    if (!usePreset && name && name !== previousPrimaryName) void translate(name);
  };
  return (
    <>
      <AppText fontWeight="Bold" fontSize="S16">
        {t('menu_option.option_name')}
      </AppText>
      <Name
        ref={field}
        field="primaryName"
        $label={t('menu_option.primaryName')}
        autoFocus={autoFocus}
        onBlur={finishName}
      />
      <Name field="thaiName" $hideLabel $label={t('menu_option.thName')} />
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
      {englishName.errorMessage && (
        <AppText aria-live="polite" color={Red[600]} style={styles.error}>
          {englishName.errorMessage}
        </AppText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  names: {gap: Space.S8, padding: Space.S16, paddingBottom: 0},
  // The button has its own margins.
  wide: {marginHorizontal: -Space.S16},
  error: {marginLeft: Space.S12},
});
