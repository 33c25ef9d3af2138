/*
 * Draws a page of rows that lead to the editors for items, quick menus, options and groups. The
 * type of the shop decides which rows exist: a mart gets neither quick menus nor options. A press
 * is tracked first and then opens the next page. The row for items is a component of its own,
 * because it also has to recognise pharmacies and offer them a form through the store's popup.
 */
import {useFocusEffect} from '@react-navigation/native';
import {type ReactNode, useCallback} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import {useIsMartPharmacy} from '@/shared/shop/pharmacy';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {useShopIfManaged} from '@/store/OneShop';
import {getPrefillUrl} from '@/store/prefillUrl';
import {AppText} from '@/ui/AppText';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Frame, Gray, Space} from '@/ui/tokens';

import {DrinkPicture} from '../../../pictures';
import {manageMenuTracker} from '../../menuTracker';

/**
 * The action is always a click. `el` is optional, and is undefined for the rows that don't pass
 * it.
 */
const trackClick = (ec: string, el?: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el});

const addQuickMenu = () => {
  trackClick('addShortcutButton');
  navigate('addQuickMenu');
};

const addOption = () => {
  trackClick('createMenuoption', 'editMenu');
  navigate('editOption');
};

const editGroups = () => {
  manageMenuTracker.onEditMenuGroup();
  navigate('menuGroupList');
};

/** Loads the partner brands of quick menus in advance. */
function usePartners() {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const businessId = useShopIfManaged()?.id;
  // Runs at each visit, also when staff come back from a page they opened here. The callback has
  // to be memoised, or the effect would run again after every render in focus.
  useFocusEffect(
    useCallback(() => {
      // Nothing is requested until both ids are known. Since they are dependencies, the effect
      // runs again when they arrive. The page doesn't wait for the brands.
      if (userId && businessId) fireAndForget(dispatch(actionsPartnerMenu.getPartners({userId, businessId})));
    }, [dispatch, userId, businessId]),
  );
}

/** Lets staff choose what to add to the menu, or edit its groups. */
const ManageMenuSelection: Screen = () => {
  const isMart = useIsMart();
  usePartners();
  // Items, quick menus and options share one permission, while groups have another. The groups are
  // therefore wrapped separately and don't depend on the right to edit items.
  return (
    <CustomSafeAreaView style={styles.page} testID="manageMenuSelection_page">
      <ScrollView contentContainerStyle={styles.sections}>
        <PermissionWrapper scope="MENU_EDIT">
          <Section title={t(isMart ? 'menu.manageMenuSelection.menuMart' : 'menu.manageMenuSelection.menuFood')}>
            <AddItem />
            {!isMart && (
              <Item
                icon={<DrinkPicture width={24} height={24} />}
                text={t('menu.type.cokeMenu')}
                onPress={addQuickMenu}
                testID="manageMenuSelection_quickMenu"
              />
            )}
          </Section>
          {!isMart && (
            <Section title={t('menuOption.title')}>
              <Item
                icon={<Icon name="List" width={32} height={32} />}
                text={t('menuOption.addOption')}
                onPress={addOption}
                testID="manageMenuSelection_option"
              />
            </Section>
          )}
        </PermissionWrapper>
        <PermissionWrapper scope="MENU_EDIT_GROUP">
          <Section title={t('menugroup.menugroup')}>
            <Item
              icon={<Icon name="FoodServing" width={32} height={32} />}
              text={t('menugroup.edit_group')}
              onPress={editGroups}
              testID="manageMenuSelection_groups"
            />
          </Section>
        </PermissionWrapper>
      </ScrollView>
    </CustomSafeAreaView>
  );
};

/** Opens the item editor. Pharmacies get a web form instead, since their items are checked before the sale. */
function AddItem() {
  const dispatch = useAppDispatch();
  const isMart = useIsMart();
  const isPharmacy = useIsMartPharmacy();
  // Undefined as long as the store has no configuration, so the handler below has to check it.
  const formUrl = useAppSelector(({config}) => config.value?.omxConfig.martPharmacyMenuForm);

  // The final address is made at the press and not during render. Without a form in the
  // configuration, the press opens nothing.
  const openForm = () => formUrl && openOutside(getPrefillUrl(formUrl));
  // Uses the error popup for a question, since it takes a title, a description and buttons of its
  // own. The store keeps the handler along with the button, so `openForm` uses the form address
  // from the render in which staff pressed the row.
  const offerForm = () => {
    dispatch(
      actionsErrorPopup.showCustomError({
        title: t('martMenu.martPharmacyPopup.title'),
        description: t('martMenu.martPharmacyPopup.description'),
        buttons: [
          {text: t('martMenu.martPharmacyPopup.close')},
          {text: t('martMenu.martPharmacyPopup.openForm'), onPress: openForm},
        ],
        fullWidthButton: true,
      }),
    );
  };
  const addItem = () => {
    // The statistics expect this spelling.
    trackClick('newMenuButon');
    // A pharmacy doesn't reach the editor from here. Other marts and restaurants do, with
    // different titles, and in both cases the new item starts with `recommended` set to false.
    if (isPharmacy) offerForm();
    else navigate('editMenu', {title: t(isMart ? 'martMenu.editMenuTitle' : 'menu.add_menu'), recommended: false});
  };
  return (
    <Item
      icon={<Icon name="Cutlery" width={32} height={32} />}
      text={t(isMart ? 'menu.type.defaultMartMenu' : 'menu.type.addDefaultMenu')}
      onPress={addItem}
      testID="manageMenuSelection_item"
    />
  );
}

/**
 * Puts a heading above its rows. A condition in the page may pass `false` as a child, which React
 * doesn't draw.
 */
const Section = ({title, children}: {title: string; children: ReactNode}) => (
  <View style={styles.section}>
    <AppText fontWeight="Bold" fontSize="S16" role="heading">
      {title}
    </AppText>
    {children}
  </View>
);

type ItemProps = {icon: ReactNode; text: string; onPress: () => void; testID: string};

/**
 * The text takes the free width and so pushes the arrow to the right edge. The box around the icon
 * is 32 wide, so the texts line up even though the picture of the drink is only 24 wide.
 */
const Item = ({icon, text, onPress, testID}: ItemProps) => (
  <TouchableOpacity onPress={onPress} style={styles.item} testID={testID}>
    <View style={styles.icon}>{icon}</View>
    <AppText fontSize="S16" style={styles.text}>
      {text}
    </AppText>
    <Icon name="RightArrow" width={20} height={20} />
  </TouchableOpacity>
);

/**
 * Rows have a minimum height and not a fixed one, so a long text that wraps can make its row
 * taller.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  sections: {...Column.Form, gap: Space.S24, padding: Space.S16},
  section: {gap: Space.S12},
  item: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 64,
    paddingHorizontal: Space.S16,
  },
  icon: {alignItems: 'center', width: 32},
  text: {flex: 1},
});

export default ManageMenuSelection;
