/*
 * Shows a bottom sheet that lists which of the shop's texts have been translated, with the English
 * name and branch as examples. The two edit buttons and the confirm button all go through
 * closeSheet, which tracks the press, stores the flags and closes the popup; the edit buttons then
 * navigate. The flags are only written here, so the code that queues the sheet or draws the red
 * dots has to read them.
 */
import {type ReactNode, useEffect} from 'react';
import {ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Blue, Frame, Gray, Green, Radius, Space} from '@/ui/tokens';

import {TranslationPicture} from './pictures';

const trackImpressExpatBottomSheet = () =>
  customTrackEvent({ec: 'expat', ea: EVENT_ACTION.impress, c: {layer: 'expatBottomSheet'}});

/**
 * The button's name serves as the event's category, so each button of the sheet can be told apart.
 */
const trackClickExpatBottomSheet = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click});

/**
 * These are keys of the stored flags, so a new red dot needs a key in the storage, too.
 */
type RedDot = 'expatTranslationMenuTab' | 'expatTranslationRestaurantInfo' | 'expatTranslationSettingTab';

/** Closes the sheet for good. Also removes the red dots that lead to the page which the user now opens. */
const closeSheet =
  (button: string, ...redDots: RedDot[]): AppThunk =>
  dispatch => {
    trackClickExpatBottomSheet(button);
    // The sheet's own flag is cleared with every button, the red dots just for the page that
    // opens. Editing menus, for instance, clears visibleExpatTranslationBottomsheet and
    // expatTranslationMenuTab; the confirm button clears the first alone. With "as const", the
    // keys keep their literal types, which a plain string array would lose.
    for (const key of ['visibleExpatTranslationBottomsheet', ...redDots] as const) {
      // The writes aren't awaited, so the sheet closes at once and one slow write doesn't delay
      // the others.
      fireAndForget(dispatch(actionsStorage.set(key, false)));
    }
    dispatch(actionsPopup.close());
  };

/**
 * A section without onEdit shows no edit button, and its testID is then unused, since it belongs
 * to that button.
 */
type SectionProps = {title: string; onEdit?: () => void; testID?: string; children?: ReactNode};

const Section = ({title, onEdit, testID, children}: SectionProps) => (
  <View>
    <View style={styles.row}>
      <Icon name="CheckCircle" color={Green[500]} height={20} width={20} />
      <AppText allowFontScaling={false} color={Gray[700]} fontWeight="Medium" style={styles.words}>
        {title}
      </AppText>
      {onEdit && (
        <AppButton
          look="brand"
          mode="flat"
          onPress={onEdit}
          size="small"
          testID={testID}
          text={t('expat.popup.edit')}
        />
      )}
    </View>
    {children}
  </View>
);

type NameProps = {label: string; name: string; english?: string | null};

/**
 * The English text is nested in the same text element as the name, so both wrap together as one
 * paragraph, parted by two spaces. If there is no English text, the name stands alone.
 */
const TranslatedName = ({label, name, english}: NameProps) => (
  <View style={styles.name}>
    <AppText allowFontScaling={false} color={Gray[550]} style={styles.label}>
      {label}
    </AppText>
    <AppText allowFontScaling={false} color={Gray[700]} style={styles.words}>
      {`${name}  `}
      <AppText allowFontScaling={false} color={Gray[700]} fontWeight="Medium">
        {english}
      </AppText>
    </AppText>
  </View>
);

/** Announces once on each device that the shop's texts are now in English, too, and opens the pages to edit them. */
export default function ExpatTranslationBottomsheet() {
  const dispatch = useAppDispatch();
  // Limits the picture to 22% of the window's height and at most 200: a height of 844 gives about
  // 186, and from about 910 the limit applies.
  const {height} = useWindowDimensions();
  // While no shop is loaded, all four are undefined: the name row then shows an empty name and the
  // branch row is left out. English texts entered for the shop come before the automatic
  // translation, which also steps in for an empty string because of the || operator.
  const {name, nameAutoTranslate, branch, branchAutoTranslate} = useRestaurant()?.businessInformation ?? {};
  useEffect(trackImpressExpatBottomSheet, []);

  // Names can be reached through the settings and the restaurant info, so both red dots on that
  // way are cleared before the page opens.
  const editNames = () => {
    dispatch(closeSheet('expatRestroNameEditButton', 'expatTranslationRestaurantInfo', 'expatTranslationSettingTab'));
    navigate('editBasic');
  };
  const editMenus = () => {
    dispatch(closeSheet('expatMenuDescEditButton', 'expatTranslationMenuTab'));
    navigate('manageMenu');
  };
  return (
    <ModalBottomSheet scrollsInside visible disableOnDismiss childrenContainerStyle={styles.sheet}>
      <View style={styles.banner}>
        <TranslationPicture width="100%" height={Math.min(0.22 * height, 200)} />
      </View>
      <ScrollView bounces={false} contentContainerStyle={styles.content} style={styles.scroll}>
        <AppText allowFontScaling={false} fontSize="S18" fontWeight="Bold" role="heading">
          {t('expat.popup.title')}
        </AppText>
        <AppText allowFontScaling={false}>{t('expat.popup.description')}</AppText>
        <View style={styles.box}>
          <Section onEdit={editNames} testID="expat_editNames" title={t('expat.popup.restaurantNameAndBranch')}>
            <TranslatedName
              english={name?.english || nameAutoTranslate?.english}
              label={t('expat.popup.restaurantName')}
              name={name?.primary ?? ''}
            />
            {branch && (
              <TranslatedName
                english={branch.english || branchAutoTranslate?.english}
                label={t('expat.popup.branchName')}
                name={branch.primary ?? ''}
              />
            )}
          </Section>
          <View style={styles.line} />
          <Section onEdit={editMenus} testID="expat_editMenus" title={t('expat.popup.menuDescription')} />
          <Section title={t('expat.popup.optionChoice')} />
          <Section title={t('expat.popup.menuGroup')} />
        </View>
      </ScrollView>
      <View style={styles.button}>
        <AppButton
          look="brand"
          onPress={() => dispatch(closeSheet('expatAgreeButton'))}
          testID="condimentBottomSheet_confirmButton"
          text={t('manageBranch.condimentBottomSheet.confirm')}
        />
      </View>
    </ModalBottomSheet>
  );
}

/**
 * The names are indented by 28 to line up with the section's title: 20 for the icon, plus the
 * row's gap. The fixed label width makes both names start at the same place. The scroll area may
 * shrink, which keeps the banner and the button visible on small screens.
 */
const styles = StyleSheet.create({
  sheet: {paddingHorizontal: 0},
  banner: {
    alignItems: 'center',
    overflow: 'hidden',
    borderTopLeftRadius: Radius.R12,
    borderTopRightRadius: Radius.R12,
    backgroundColor: Blue[10],
  },
  scroll: {flexShrink: 1},
  content: {gap: Space.S8, padding: Space.S16},
  box: {...Frame, gap: Space.S12, padding: Space.S12},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  words: {flex: 1},
  name: {flexDirection: 'row', gap: Space.S8, paddingTop: Space.S4, paddingLeft: 28},
  label: {width: 48},
  line: {height: 1, backgroundColor: Gray[100]},
  button: {paddingTop: Space.S8, paddingHorizontal: Space.S16},
});
