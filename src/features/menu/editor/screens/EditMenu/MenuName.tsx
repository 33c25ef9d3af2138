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
import type {EditMenuPage} from '../../state/editMenuPage';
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
  openedForm: EditMenuPage;
  restaurantId: number;
};

/** The names of the item: the main name, and those in Thai and English. */
export function MenuName({openedForm, restaurantId}: Props) {
  const change = useChangeItemForm();
  const dispatch = useAppDispatch();
  const isMart = useIsMart();
  const isTranslated = useExpatTranslationEnabled();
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
  const renderThaiName = (label: string) => (
    <NameField {...getFieldProps('thaiName')} $label={label} testID="editMenu_thaiName" value={thaiName.value} />
  );
  const helpButton = name === '' && {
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
    ...(isMart && {
      $hintMessage: t('martMenu.menuExample'),
      $hintMessageNumberOfLines: 1,
      ...helpButton,
    }),
  };
  const suggestions = <PartnerSuggestion keyword={name} presetMenu={quickMenus} />;
  return (
    <View style={styles.above}>
      <Section title={title}>
        {isMart && <AppText color={Gray[550]}>{t('martMenu.menuNameDescription')}</AppText>}
        {isTranslated ? (
          <TranslatedNames primary={primary} storedEnglish={openedForm.englishName.value}>
            {suggestions}
            {!isPartnerMenu && renderThaiName(t('field_lang.thai'))}
          </TranslatedNames>
        ) : (
          <PlainNames
            english={getFieldProps('englishName')}
            primary={primary}
            suggestions={suggestions}
            thai={!isPartnerMenu && renderThaiName(`${title} ${t('field_lang.thai')}`)}
            title={title}
          />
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

type TranslatedProps = {primary: NameFieldProps; storedEnglish: string; children: React.ReactNode};

/**
 * The names in shops with translations. The platform translates the name when its field loses the focus, and staff can
 * change the English name on another screen.
 */
function TranslatedNames({primary, storedEnglish, children}: TranslatedProps) {
  const field = useRef<TextInput>(null);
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
  const [needsTranslation] = useState(name !== '' && autoEnglishName === '');
  const translateOnOpen = useEffectEvent(translate);
  useEffect(() => {
    if (needsTranslation) translateOnOpen();
  }, [needsTranslation]);

  const finishName = () => {
    const names = matchEnglishToName({...form, primaryName: {value: name}});
    change(names);
    if (name !== '' && names.autoEnglishName === '') translate();
  };
  return (
    <>
      <NameField {...primary} ref={field} onBlur={finishName} />
      {children}
      <View style={styles.wide}>
        <OtherLanguageButton
          disabled={name !== previousPrimaryName}
          hideKeyboardCallback={() => field.current?.isFocused() && field.current.blur()}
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

type PlainProps = {
  primary: NameFieldProps;
  suggestions: React.ReactNode;
  thai: React.ReactNode;
  english: Omit<NameFieldProps, 'value'>;
  title: string;
};

function PlainNames({primary, suggestions, thai, english, title}: PlainProps) {
  const {thaiName, englishName, isPartnerMenu} = useItemFormFields('thaiName', 'englishName', 'isPartnerMenu');
  const [isOpened, setIsOpened] = useState(false);
  const showsOtherLanguages = isOpened || isPartnerMenu || thaiName.value !== '' || englishName.value !== '';
  return (
    <>
      <NameField {...primary} />
      {suggestions}
      {showsOtherLanguages ? (
        <>
          {thai}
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
  // The help about names covers the sections below.
  above: {zIndex: 1},
  help: {top: -120, right: 60},
  wide: {marginHorizontal: -Space.S16},
  link: {alignSelf: 'flex-end'},
});
