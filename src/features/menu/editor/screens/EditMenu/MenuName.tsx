import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {MAX_MENU_NAME_LENGTH} from '@/base/constants/limits';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {useAfterTyping} from '@/base/useAfterTyping';
import {t} from '@/i18n/i18n';
import {MenuNameSuggestion} from '@/shared/menu/MenuNameSuggestion';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import {useExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {isMartGetDefaultPhoto, useIsMart} from '@/store/mart';
import {AppText} from '@/ui/AppText';
import {FormTextField, type FormTextFieldProps} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {LinkButton} from '@/ui/LinkButton';
import {Gray, Orange, Red, Space} from '@/ui/tokens';
import {OtherLanguageButton} from '../../components/OtherLanguageButton';
import {MenuLanguagesKind} from '../../menuLanguagesKind';
import {matchEnglishToName} from '../../namedForm';
import {nameFault} from '../../nameFault';
import {searchItemPhotos} from '../../operations/itemPhoto';
import {eventDefaultMenuMartPhoto} from '../../state/defaultMenuMartPhoto';
import type {ItemForm} from '../../state/editMenuPage';
import {useChangeItemForm, useItemFormFields} from '../../useItemForm';
import {findQuickMenus} from './findQuickMenus';
import {PartnerSuggestion} from './PartnerSuggestion';
import {Section} from './Section';
import {useItemTranslation} from './useItemTranslation';

/** Searches quick menus that match the typed name. */
function useQuickMenuSearch(restaurantId: number) {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const [quickMenus, setQuickMenus] = useState<PartnerItem[]>([]);
  useEffect(() => {
    if (userId) fireAndForget(dispatch(actionsPartnerMenu.getPartners({userId, businessId: restaurantId})));
  }, [dispatch, userId, restaurantId]);

  const [searchQuickMenus, cancelSearch] = useAfterTyping(text => setQuickMenus(dispatch(findQuickMenus(text))), 1000);
  const clearQuickMenus = () => {
    cancelSearch();
    setQuickMenus([]);
  };
  return {quickMenus, searchQuickMenus, clearQuickMenus};
}

type NameKey = 'primaryName' | 'thaiName' | 'englishName';

type Props = {
  /** The form as it was filled when the editor opened. */
  openedForm: ItemForm;
  restaurantId: number;
};

/** The names of the item: the main name, and those in Thai and English. */
export function MenuName({openedForm, restaurantId}: Props) {
  const change = useChangeItemForm();
  const dispatch = useAppDispatch();
  const isMart = useIsMart();
  const isTranslationOn = useExpatTranslationEnabled();
  const {quickMenus, searchQuickMenus, clearQuickMenus} = useQuickMenuSearch(restaurantId);
  const [searchPhotos, cancelPhotoSearch] = useAfterTyping(text => void dispatch(searchItemPhotos(text)), 500);
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const {primaryName, thaiName, isBundleMenu, isMartPharmacy, isPartnerMenu} = useItemFormFields(
    'primaryName',
    'thaiName',
    'isBundleMenu',
    'isMartPharmacy',
    'isPartnerMenu',
  );
  const title = t(isMart ? 'martMenu.menuName' : 'menu.menu_name');
  const name = primaryName.value;
  const editable = !isPartnerMenu && !isBundleMenu && !isMartPharmacy;

  const changeName = (key: NameKey, value: string) => {
    change({[key]: {value}});
    setIsHelpOpen(false);
    searchQuickMenus(value);
    if (key === 'primaryName') searchPhotos(value);
  };
  const clearName = (key: NameKey) => {
    change({[key]: {value: ''}});
    clearQuickMenus();
    if (key !== 'primaryName' || !isMartGetDefaultPhoto()) return;
    cancelPhotoSearch();
    dispatch(eventDefaultMenuMartPhoto.resetDefaultPhoto());
  };
  const getFieldProps = (key: NameKey) => ({
    editable,
    onChangeText: (value: string) => changeName(key, value),
    $onClearText: () => clearName(key),
    stored: openedForm[key].value,
  });
  const example = {$hintMessage: t('martMenu.menuExample'), $hintMessageNumberOfLines: 1};
  const helpButton = {
    $endIcon: <Icon name="InfoCircle" width={20} height={20} color={Orange[600]} />,
    $endIconLabel: t('martMenu.suggestion.title'),
    $onPressEndIcon: () => setIsHelpOpen(!isHelpOpen),
  };
  const primary: NameFieldProps = {
    ...getFieldProps('primaryName'),
    $errorMessage: nameFault(name, openedForm.primaryName.value) ?? primaryName.errorMessage,
    $label: title,
    testID: 'editMenu_name',
    value: name,
    ...(isMart && example),
    ...(isMart && name === '' && helpButton),
  };
  const thaiLabel = isTranslationOn ? t('field_lang.thai') : `${title} ${t('field_lang.thai')}`;
  const thaiField = !isPartnerMenu && (
    <NameField {...getFieldProps('thaiName')} $label={thaiLabel} testID="editMenu_thaiName" value={thaiName.value} />
  );
  const suggestions = <PartnerSuggestion keyword={name} presetMenu={quickMenus} />;
  return (
    <View style={styles.above}>
      <Section title={title}>
        {isMart && <AppText color={Gray[550]}>{t('martMenu.menuNameDescription')}</AppText>}
        {isTranslationOn ? (
          <TranslatedNames {...{primary, suggestions, thaiField}} storedEnglish={openedForm.englishName.value} />
        ) : (
          <PlainNames {...{primary, suggestions, thaiField, title}} english={getFieldProps('englishName')} />
        )}
      </Section>
      <MenuNameSuggestion isVisible={isMart && isHelpOpen} onPress={() => setIsHelpOpen(false)} style={styles.help} />
    </View>
  );
}

type NameFieldProps = Omit<FormTextFieldProps, 'value'> & {
  value: string;
  /** The saved name, which is always valid. */
  stored: string;
};

const NameField = ({value, stored, ...rest}: NameFieldProps) => (
  <FormTextField
    $clearable
    $errorMessage={nameFault(value, stored)}
    $maxLength={MAX_MENU_NAME_LENGTH}
    {...rest}
    value={value}
  />
);

type NamesProps = {primary: NameFieldProps; suggestions: React.ReactNode; thaiField: React.ReactNode};

/**
 * The names in shops with translations. Staff can change the English name on another screen. If the name has no
 * translation yet, the platform translates it when the editor opens, or when the name field loses the focus.
 */
function TranslatedNames({primary, suggestions, thaiField, storedEnglish}: NamesProps & {storedEnglish: string}) {
  const nameField = useRef<TextInput>(null);
  const change = useChangeItemForm();
  const [translate, isTranslating] = useItemTranslation();
  const {isPartnerMenu, isBundleMenu, ...form} = useItemFormFields(
    'englishName',
    'autoEnglishName',
    'previousPrimaryName',
    'formerEnglish',
    'isPartnerMenu',
    'isBundleMenu',
  );
  const {englishName, autoEnglishName, previousPrimaryName} = form;
  const name = primary.value;
  const [lacksTranslationOnOpen] = useState(name !== '' && autoEnglishName === '');
  const translateOnOpen = useEffectEvent(translate);
  useEffect(() => {
    if (lacksTranslationOnOpen) translateOnOpen();
  }, [lacksTranslationOnOpen]);

  const finishName = () => {
    const matched = matchEnglishToName({...form, primaryName: {value: name}});
    change(matched);
    if (name !== '' && matched.autoEnglishName === '') translate();
  };
  /** Leaving the field starts the translation. */
  const blurName = () => {
    if (nameField.current?.isFocused()) nameField.current.blur();
  };
  return (
    <>
      <NameField {...primary} ref={nameField} onBlur={finishName} />
      {suggestions}
      {thaiField}
      <View style={styles.wide}>
        <OtherLanguageButton
          disabled={name !== previousPrimaryName}
          hideKeyboardCallback={blurName}
          loading={isTranslating}
          onPress={() =>
            navigate('otherLanguagesName', {
              key: MenuLanguagesKind.Menu,
              english: englishName.value,
              autoEnglish: autoEnglishName,
              isEnglishDisabled: isPartnerMenu || isBundleMenu,
            })
          }
          translated={englishName.value !== ''}
        />
      </View>
      {englishName.value !== autoEnglishName && (
        <AppText aria-live="polite" color={Red[600]}>
          {nameFault(englishName.value, storedEnglish)}
        </AppText>
      )}
    </>
  );
}

type PlainProps = NamesProps & {english: Omit<NameFieldProps, 'value'>; title: string};

function PlainNames({primary, suggestions, thaiField, english, title}: PlainProps) {
  const {thaiName, englishName, isPartnerMenu} = useItemFormFields('thaiName', 'englishName', 'isPartnerMenu');
  const [isOpened, setIsOpened] = useState(false);
  const showsOtherLanguages = isOpened || isPartnerMenu || thaiName.value !== '' || englishName.value !== '';
  return (
    <>
      <NameField {...primary} />
      {suggestions}
      {showsOtherLanguages ? (
        <>
          {thaiField}
          <NameField
            {...english}
            $label={`${title} ${t('field_lang.english')}`}
            testID="editMenu_englishName"
            value={englishName.value}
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

const styles = StyleSheet.create({
  // Lets the help about names overlap the sections below.
  above: {zIndex: 1},
  help: {top: -120, right: 60},
  wide: {marginHorizontal: -Space.S16},
  link: {alignSelf: 'flex-end'},
});
