/*
 * Edits one English name and hands it to the editor below. While staff type, the name lives in
 * this screen's own state; it reaches the store only on confirming, so going back in another way
 * leaves the editor's name as it was. The kind from the route decides the label, the length limit
 * and the form that receives the name, so these choices have to agree for each kind. The
 * platform's translation serves as the start value, on request, and as the fallback for an empty
 * name.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {
  MAX_CHOICE_NAME_LENGTH,
  MAX_GROUP_NAME_LENGTH,
  MAX_MART_GROUP_NAME_LENGTH,
  MAX_MENU_NAME_LENGTH,
  MAX_OPTION_NAME_LENGTH,
} from '@/base/constants/limits';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import type {AppThunk} from '@/store/types';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {actionsToast} from '@/ui/operations/toast';
import {Column, Gray, Orange, Radius, Space, Yellow} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {eventEditMenuGroupPage} from '../../../list/state/editMenuGroupPage';
import {MenuLanguagesKind} from '../../menuLanguagesKind';
import {actionsEditMenuPage} from '../../state/editMenuPage';
import {eventEditOptionPage} from '../../state/editOptionPage';
import {changeChoice} from '../EditProperty/choiceForm';

type Params = {
  /** The kind of record that has this name. Its editor is open below this screen, and gets the English name. */
  key?: MenuLanguagesKind;
  /**
   * The present name. If it isn't empty, it takes precedence over the translation as the start
   * value.
   */
  english?: string;
  /** The platform's translation of the name. */
  autoEnglish?: string;
  /**
   * Disables the field, the translate button and the confirm button, so the name can only be read.
   */
  isEnglishDisabled?: boolean;
};

/**
 * Only groups have a separate limit for marts. A new kind needs a case here and a line in
 * `storeEnglishName`, or its name would be typed without a limit and then dropped on confirming.
 */
function useLabelAndLength(kind: MenuLanguagesKind | undefined): {label: string; maxLength?: number} {
  const isMart = useIsMart();
  switch (kind) {
    case MenuLanguagesKind.Menu:
      return {label: t('menu.menu_name'), maxLength: MAX_MENU_NAME_LENGTH};
    case MenuLanguagesKind.MenuGroup:
      return {
        label: t('menugroup.group_name'),
        maxLength: isMart ? MAX_MART_GROUP_NAME_LENGTH : MAX_GROUP_NAME_LENGTH,
      };
    case MenuLanguagesKind.MenuOption:
      return {label: t('menu_option.option_name'), maxLength: MAX_OPTION_NAME_LENGTH};
    case MenuLanguagesKind.OptionProperty:
      return {label: t('menu_option.choice_name'), maxLength: MAX_CHOICE_NAME_LENGTH};
    // Reached when the route names no kind. The field then has a general label and gets no limit.
    default:
      return {label: t('expat.languages.english')};
  }
}

/**
 * A kind equals at most one of these values, so at most one form changes. For an undefined kind
 * nothing is stored.
 */
const storeEnglishName =
  (kind: MenuLanguagesKind | undefined, value: string): AppThunk =>
  dispatch => {
    const englishName = {value};
    if (kind === MenuLanguagesKind.Menu) dispatch(actionsEditMenuPage.setEditMenuPage({englishName}));
    if (kind === MenuLanguagesKind.MenuGroup) dispatch(eventEditMenuGroupPage.setEditMenuGroupPage({englishName}));
    if (kind === MenuLanguagesKind.MenuOption) dispatch(eventEditOptionPage.setEditOptionPage({englishName}));
    // A choice is edited within the option's page. The page's own setter in the line above would
    // overwrite the name of the option instead.
    if (kind === MenuLanguagesKind.OptionProperty) dispatch(changeChoice({englishName}));
  };

const trackClick = (ec: string, name: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, c: {menuName: name}});

const InfoHeader = () => (
  <View style={styles.header}>
    <View style={styles.info}>
      <Icon name="Translate" width={24} height={24} color={Gray[550]} />
      <View style={styles.texts}>
        <AppText fontWeight="Bold">{t('expat.autoTranslateInfo.title')}</AppText>
        <AppText fontSize="S12">{t('expat.autoTranslateInfo.description')}</AppText>
      </View>
    </View>
  </View>
);

/** The form for the English name of an item, a group, an option or a choice. */
const OtherLanguagesName: Screen<Params> = ({route}) => {
  const {key: kind, english = '', autoEnglish = '', isEnglishDisabled = false} = route.params;
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  const {label, maxLength} = useLabelAndLength(kind);
  // An empty name counts as missing, which is why this uses `||` and not `??`. "Own tea" with the
  // translation "Tea" starts as "Own tea"; an empty name with the same translation starts as
  // "Tea". Params that change later have no effect on the state.
  const [name, setName] = useState(english || autoEnglish);

  // An effect event can read `name` without making it a dependency of the effect.
  const trackImpression = useEffectEvent(() =>
    customTrackEvent({ec: 'menuOthersTranslate', ea: EVENT_ACTION.impress, c: {menuName: name}}),
  );
  // Reports the start value when the screen appears. With `name` as a dependency, each typed
  // character would count as another impression.
  useEffect(() => trackImpression(), []);

  // Replaces whatever has been typed. The click is tracked before the check, so a press without a
  // translation is recorded too, with an empty name.
  const translate = () => {
    trackClick('translateButton', autoEnglish);
    if (autoEnglish) setName(autoEnglish);
    else dispatch(actionsToast.show(t('expat.autoTranslateInfo.noTranslate')));
  };
  const confirm = () => {
    // If staff clear "Own tea" and the translation is "Tea", then "Tea" is stored, as the note
    // under the field announces. If both are empty, the empty name is stored. Nothing is trimmed,
    // so a name made of spaces counts as a name.
    const englishName = name || autoEnglish;
    dispatch(storeEnglishName(kind, englishName));
    trackClick('confirmButton', englishName);
    // Comes after the dispatch, so the editor already has the new name when it is in view again.
    leave();
  };
  // The icon and the text are given explicit colors, so the disabled look has to be chosen here
  // for both.
  const translateColor = isEnglishDisabled ? Gray[300] : Orange[600];
  return (
    <CustomSafeAreaView style={styles.page} testID="otherLanguagesName_page">
      <KeyboardForm>
        <InfoHeader />
        <View style={styles.form}>
          <View style={styles.row}>
            <AppText fontWeight="Bold" fontSize="S16">
              {t('expat.languages.english')}
            </AppText>
            <AppButton
              mode="text"
              size="small"
              disabled={isEnglishDisabled}
              onPress={translate}
              startIcon={<Icon name="SparkleStar" width={16} height={16} color={translateColor} />}
              text={t('expat.translate')}
              textStyle={{color: translateColor}}
              testID="otherLanguagesName_translate"
            />
          </View>
          <FormTextField
            $label={label}
            $maxLength={maxLength}
            editable={!isEnglishDisabled}
            onChangeText={setName}
            testID="otherLanguagesName_english"
            value={name}
          />
          {name === '' && autoEnglish !== '' && (
            <View style={styles.note}>
              <Icon name="WarningCircleFilled" width={20} height={20} color={Yellow[600]} />
              <AppText style={styles.texts}>{t('expat.autoTranslateInfo.autoUseTranslate')}</AppText>
            </View>
          )}
        </View>
      </KeyboardForm>
      <ButtonBar
        disabled={isEnglishDisabled}
        onPress={confirm}
        text={t('common.confirm')}
        testID="otherLanguagesName_confirm"
      />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  header: {backgroundColor: Gray[25]},
  info: {...Column.Form, flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S16},
  texts: {flex: 1},
  form: {...Column.Form, gap: Space.S12, padding: Space.S16},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Yellow[10],
  },
});

export default OtherLanguagesName;
