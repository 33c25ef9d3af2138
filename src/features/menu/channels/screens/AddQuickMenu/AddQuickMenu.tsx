/*
 * Lets staff pick quick menus of one brand and passes them on to `editQuickMenu`. The page loads
 * the partners into the store and reads them back from there, while the selection is local state
 * that starts with the items in the route. "Next" opens a popup about the stock, and confirming
 * that popup opens the editor with the selection in its current order. Without the edit permission
 * an alert appears and "Next" stays disabled.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import {usePermissions, useUserId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {actionsAlert} from '@/store/operations/alert';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray, Red, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {WaitingPage} from '@/ui/WaitingPage';
import {Banner} from './Banner';
import {PartnerItems} from './PartnerItems';
import {QuickMenuPopup} from './QuickMenuPopup';

type Params = {
  /** The screen that `editQuickMenu` returns to after saving. */
  popTo?: string;
  /** The items that are selected at first. */
  selectedPresetMenu?: PartnerItem[];
};

/** Returns true if the user certainly may not edit the menu. */
function useLacksPermission(): boolean {
  // An unknown answer isn't a refusal: while permissions load or refresh, or if loading them
  // failed, the result is false. This keeps the alert from appearing too early.
  const {currentData: permissions, isSuccess, isFetching} = usePermissions();
  return isSuccess && !isFetching && !permissions.includes('MENU_EDIT');
}

/** Tells the user that the permission is missing. The button of the alert closes the screen. */
function useRefusalAlert(isRefused: boolean) {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  // The effect event reads the latest `dispatch` and `leave` without making them dependencies. The
  // effect thus runs when `isRefused` changes, and a new `leave` function can't show the alert
  // again.
  const refuse = useEffectEvent(() => {
    dispatch(
      actionsAlert.setCustomAlert(t('common.permission_denied.editTitle'), t('common.permission_denied.editMessage'), [
        {text: t('common.close'), onPress: leave},
      ]),
    );
  });
  useEffect(() => {
    if (isRefused) refuse();
  }, [isRefused]);
}

/**
 * Returns the selected items, and a function that selects or deselects an item. An item of another brand replaces the
 * selection, if staff confirm this.
 */
function useOneBrandSelection(openedSelection: PartnerItem[] | undefined) {
  const dispatch = useAppDispatch();
  // A route parameter that isn't a list counts as no selection. The initial value is read at the
  // first render, so later changes of the parameter don't reset what staff have picked.
  const [selection, setSelection] = useState(Array.isArray(openedSelection) ? openedSelection : []);
  const toggleItem = (item: PartnerItem) => {
    // Comparing with the first item is enough as long as the opened selection has one brand, since
    // the steps below keep it that way. An empty selection accepts any brand.
    const [first] = selection;
    if (first && first.partnerId !== item.partnerId) {
      dispatch(
        actionsAlert.setCustomAlert(t('addQuickMenu.singleBrandAlert'), '', [
          {text: t('common.cancel')},
          {text: t('common.confirm'), onPress: () => setSelection([item])},
        ]),
      );
      return;
    }
    // Compares ids because an item from the route need not be the same object as the one in the
    // list.
    const isSelected = selection.some(({id}) => id === item.id);
    // New items go to the end, so the order is that of selecting. With [A, B], pressing A twice
    // gives [B] and then [B, A].
    setSelection(isSelected ? selection.filter(({id}) => id !== item.id) : [...selection, item]);
  };
  return [selection, toggleItem] as const;
}

/** Lets staff choose quick menus: items that partner brands have prepared. All of them must be of one brand. */
const AddQuickMenu: Screen<Params> = ({route}) => {
  const {popTo, selectedPresetMenu: openedSelection} = route.params;
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const businessId = useShopIfManaged()?.id;
  const isRefused = useLacksPermission();
  useRefusalAlert(isRefused);
  const partners = useAppSelector(({partnerMenu}) => partnerMenu.value);
  const [selection, toggleItem] = useOneBrandSelection(openedSelection);
  const [isPopupShown, setIsPopupShown] = useState(false);

  useEffect(() => {
    customTrackEvent({ec: 'addCokeMenu', ea: EVENT_ACTION.impress, el: 'addCokeMenu'});
  }, []);
  // Loads again when the user or the shop changes. If either id is missing, it finishes without a
  // request.
  const [loadPartners, hasFailed, isLoading] = useLoad(async () => {
    if (userId && businessId) await dispatch(actionsPartnerMenu.getPartners({userId, businessId}));
  }, [userId, businessId]);
  // `PartnerItems` calls this when a section is expanded, and again for "Try again" in that
  // section.
  const loadItems = async (partnerId: string) => {
    if (userId && businessId) await dispatch(actionsPartnerMenu.getPartnerMenu({userId, businessId, partnerId}));
  };

  // Sends the names selected at the time of the click along with the event.
  const track = (ec: string) =>
    customTrackEvent({ec, ea: EVENT_ACTION.click, c: {presetCokeSelected: selection.map(({name}) => name.primary)}});
  // This screen stays mounted below the editor, so the popup is closed first. Otherwise it would
  // still be open when staff come back.
  const openEditor = () => {
    setIsPopupShown(false);
    track('confirmButton');
    navigate('editQuickMenu', {popTo, quickMenuItems: selection});
  };
  // The early returns have to stay below all hooks, since React needs the same hooks in the same
  // order at each render.
  if (!businessId) return null;
  // Don't show the stored items during a reload: some may be on the menu by now.
  if (isLoading || hasFailed) return <WaitingPage hasFailed={hasFailed} retry={loadPartners} />;
  return (
    <CustomSafeAreaView style={styles.page} testID="addQuickMenu_page">
      <Banner partners={partners} />
      <PartnerItems {...{partners, selection, loadItems}} header={<QuickMenuHeader />} onSelectMenu={toggleItem} />
      <ButtonBar
        disabled={selection.length === 0 || isRefused}
        onPress={() => {
          track('nextButton');
          setIsPopupShown(true);
        }}
        text={t('common.next')}
        testID="addQuickMenu_next"
      />
      <QuickMenuPopup
        visible={isPopupShown}
        onNext={openEditor}
        onDismiss={() => {
          track('cancelButton');
          setIsPopupShown(false);
        }}
      />
    </CustomSafeAreaView>
  );
};

const QuickMenuHeader = () => (
  <View style={styles.header}>
    <AppText fontWeight="Bold" fontSize="S18" color={Gray[700]}>
      {t('addQuickMenu.selectItem')}
    </AppText>
    <AppText color={Gray[550]}>{t('addQuickMenu.selectDescription')}</AppText>
    <AppText color={Red[600]}>{t('addQuickMenu.required')}</AppText>
  </View>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  header: {gap: Space.S4, padding: Space.S16},
});

export default AddQuickMenu;
