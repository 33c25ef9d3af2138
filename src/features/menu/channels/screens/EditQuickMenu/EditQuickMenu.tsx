/*
 * Lets staff set prices, descriptions and groups for chosen partner items, then creates them on
 * the menu. The route's params pass through the permission check to `FormForParams`, which
 * remembers the last items it got and mounts the form once there are items and a shop. The form's
 * values live in the `editQuickMenuPage` slice of the store, which the item list, the group list
 * and the explanation modal share. That is why saving passes only a form id and the shop. If
 * saving gives a result, `finish` takes over.
 */
import {type NavigationProp, type ParamListBase, StackActions, useNavigation} from '@react-navigation/native';
import {useEffect, useId, useState} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import type {MenuGroup} from '@/shared/menu/state/menu';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {GroupChoice} from '../../../editor/components/GroupChoice';
import {useLoadMenuGroups} from '../../../list/useLoadMenuGroups';
import {MultiChannelDescriptionModal} from '../../components/MultiChannelDescriptionModal';
import {RedirectTo} from '../../components/RedirectTo';
import {eventEditQuickMenuPage} from '../../state/editQuickMenuPage';
import {QuickMenuItems} from './QuickMenuItems';
import {saveQuickMenu} from './saveQuickMenu';
import {useFinishForm} from './useFinishForm';
import {useQuickMenuForm} from './useQuickMenuForm';

const {setEditQuickMenuPage} = eventEditQuickMenuPage;

type Params = {
  /** The items to put on the menu. */
  quickMenuItems?: PartnerItem[];
  /**
   * The screen to open after saving, if a combo promotion needs the items. Without it, this screen and the screen below
   * close.
   */
  popTo?: string;
};

/**
 * `popTo` and `quickMenus` come from the same opening of the screen, so they always belong
 * together.
 */
type FormProps = {quickMenus: PartnerItem[]; popTo?: string; shop: Business};

function QuickMenuForm({quickMenus, popTo, shop}: FormProps) {
  const dispatch = useAppDispatch();
  // Stays the same as long as the form is mounted, so a second try after a failed save passes the
  // same id as the first.
  const id = useId();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {isFilled, isChanged, hasFailed, retry} = useQuickMenuForm(quickMenus, shop);
  const restaurantId = shop.businessInformation.id;
  const {finish, isClosing} = useFinishForm(popTo, restaurantId);
  const isExplanationOpen = useAppSelector(({ui}) => ui.editQuickMenuPage.visibleMultiChannelDescriptionModal);

  // Adds the primary names of the opened items to each click: with cola and water, `presetCoke` is
  // their two names in that order.
  const track = (ec: string) =>
    customTrackEvent({ec, ea: EVENT_ACTION.click, c: {presetCoke: quickMenus.map(({name}) => name.primary)}});
  // Runs on mount only. If the screen gets new items while the form stays mounted, no second
  // impression is sent.
  useEffect(() => {
    customTrackEvent({ec: 'presetCokeDetail', ea: EVENT_ACTION.impress, el: 'presetCokeDetail'});
  }, []);

  const [save, isSaving] = useOneAtATime(async () => {
    track('saveButton');
    const created = await dispatch(saveQuickMenu(id, shop));
    // Without a result the form stays open with its values, so staff can try again.
    if (created) finish(created);
  });
  const addMore = () => {
    track('addMoreBeverageButton');
    // Opened above this screen, so that the typed prices stay.
    navigation.dispatch(StackActions.push('addQuickMenu', {popTo, selectedPresetMenu: quickMenus}));
  };
  // Until the form is filled, the fields have no values to show. This return must stay below all
  // hooks, since React needs the same hooks in the same order on each render.
  if (!isFilled) return <WaitingPage {...{hasFailed, retry}} />;
  // The back confirmation depends on two flags: it needs changes to lose, and it is off during
  // closing, so that leaving after a save doesn't ask about changes.
  return (
    <CustomSafeAreaView style={styles.page} testID="editQuickMenu_page">
      <BackConfirmGuard enabled={isChanged && !isClosing} />
      <Saving visible={isSaving} />
      <MultiChannelDescriptionModal
        onClose={() => dispatch(setEditQuickMenuPage({visibleMultiChannelDescriptionModal: false}))}
        visible={isExplanationOpen}
      />
      <KeyboardForm contentContainerStyle={styles.form}>
        <QuickMenuItems shop={shop} />
        <AppButton
          mode="secondary"
          onPress={addMore}
          startIcon={<Icon name="Add" width={20} height={20} color={Orange[600]} />}
          style={styles.more}
          text={t('menu.add_beverage_menu')}
          testID="editQuickMenu_more"
        />
        <MenuGroupList
          onCreate={() => {
            track('createCategoryButton');
            navigate('editMenuGroup');
          }}
          restaurantId={restaurantId}
        />
      </KeyboardForm>
      <ButtonBar onPress={save} testID="editQuickMenu_save" />
    </CustomSafeAreaView>
  );
}

/**
 * One shared array, so that the selector below returns the same reference each time. A new `[]` in
 * the selector would count as a change and render the list again after every store update.
 */
const noGroups: MenuGroup[] = [];

/** The menu groups to which all items will belong. */
function MenuGroupList({onCreate, restaurantId}: {onCreate: () => void; restaurantId: number}) {
  useLoadMenuGroups();
  const dispatch = useAppDispatch();
  // The store may hold the menu of another restaurant. Its groups must not be offered here, so the
  // list is empty until the menu of `restaurantId` is there.
  const groups = useAppSelector(state =>
    holdsMenuOf(state, restaurantId) ? menuGroupSelectors.getMenuGroups(state) : noGroups,
  );
  const field = useAppSelector(({ui}) => ui.editQuickMenuPage.menuGroupIds);
  // Recommended groups are left out of the choice. A change replaces the whole `menuGroupIds`
  // field in the store.
  return (
    <GroupChoice
      field={field}
      groups={groups.filter(({recommended}) => !recommended)}
      onChange={menuGroupIds => dispatch(setEditQuickMenuPage({menuGroupIds}))}
      onCreate={onCreate}
      restaurantId={restaurantId}
      testID="editQuickMenu"
    />
  );
}

/** A deep link that opens the screen again has no items. Then the form keeps the previous ones. */
function FormForParams({quickMenuItems, popTo}: Params) {
  const shop = useRestaurant();
  // `popTo` is stored with the items, so params without items change neither of them.
  const [opened, setOpened] = useState<{quickMenus: PartnerItem[]; popTo?: string}>({quickMenus: []});
  // Compares references, not contents. After `setOpened` the stored array is the one from the
  // params, so the next render finds nothing new. Without this comparison, setting state during
  // rendering would never end. `Array.isArray` also rejects params of another type, such as text
  // from a link.
  const hasNewItems = Array.isArray(quickMenuItems) && quickMenuItems !== opened.quickMenus;
  // Setting state while rendering makes React drop this result and render again at once. So on the
  // first render with items, the redirect below is returned but never mounted.
  if (hasNewItems) setOpened({quickMenus: quickMenuItems, popTo});
  // Reached if no items have ever arrived, or if the newest list is empty.
  if (opened.quickMenus.length === 0) return <RedirectTo name="addQuickMenu" />;
  // Shows nothing until the restaurant is known, since the form reads its id right away.
  return shop ? <QuickMenuForm {...opened} shop={shop} /> : null;
}

/** The form to put quick menus on the menu: their prices, descriptions and groups. */
const EditQuickMenu: Screen<Params> = ({route: {params}}) => (
  <PermissionGuard scope="MENU_EDIT">
    <FormForParams {...params} />
  </PermissionGuard>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray[50]},
  form: {...Column.Form, gap: Space.S8, paddingBottom: Space.S16},
  more: {marginHorizontal: Space.S16, marginVertical: Space.S8},
});

export default EditQuickMenu;
