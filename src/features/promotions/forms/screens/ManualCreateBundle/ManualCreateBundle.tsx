/*
 * Lets staff tick menu items for their own bundle and hands them to the creation page. `MenuList`
 * gets the filters from the route and renders each record through `MenuItem`; both the list's
 * selection callback and the checkbox end in `toggle`, which alone changes the `selected` state.
 * The next button stays disabled until enough items are chosen, and `goOn` then checks the length
 * of the resulting name before it navigates. Nothing is saved here: the choice travels as a route
 * param.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {actionsToast} from '@/ui/operations/toast';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {Column, Gray, Space} from '@/ui/tokens';

import {joinNames, useAddBundleKeyword} from '../../bundle/useAddBundleKeyword';
import {Redirect} from '../../components/Redirect';
import type {MenuFilters, PickerItem} from '../SelectMenu/filters';
import {MenuList} from '../SelectMenu/MenuList';
import {canBeInBundle, MenuItem} from './MenuItem';
import {
  trackClickNextButton,
  trackImpressManualCreateBundle,
  trackImpressManualCreateBundleErrorToast,
} from './tracking';

/**
 * With no item or one item chosen, the next button is disabled.
 */
const MIN_ITEMS = 2;
/**
 * Counted in JavaScript string units on the finished name, after `formatName`, not on the joined
 * item names alone.
 */
const MAX_NAME_LENGTH = 160;

function Picker(filters: MenuFilters) {
  const dispatch = useAppDispatch();
  const restaurantId = useRestaurantId();
  const maxItems = useRemoteConfigValue('maximumInitialMenuSelectCountV2');
  const formatName = useAddBundleKeyword();
  const [selected, setSelected] = useState<PickerItem[]>([]);
  useEffect(() => trackImpressManualCreateBundle(), []);

  // Compares ids and not objects, so an item still counts as chosen if the list hands over a new
  // object for the same record.
  const isSelected = ({id}: PickerItem) => selected.some(item => item.id === id);
  const toggle = (item: PickerItem) => {
    if (!canBeInBundle(item)) return;
    // Removal comes before the limit check, so staff can still untick items when the bundle is
    // full. With a limit of 5 and 5 items chosen, a tap on a chosen item leaves 4, while a tap on
    // a sixth changes nothing and shows the toast.
    if (isSelected(item)) setSelected(selected.filter(({id}) => id !== item.id));
    else if (selected.length < maxItems) setSelected([...selected, item]);
    else dispatch(actionsToast.show(t('promotionBundle.manual.exceedMaximumToast', {count: maxItems})));
  };
  const goOn = () => {
    trackClickNextButton();
    // The name grows with each item, so a choice within the item limit can still be too long.
    // Staff then stay here with their choice intact and can untick items.
    const isNameTooLong = formatName(joinNames(selected)).length > MAX_NAME_LENGTH;
    if (isNameTooLong) {
      trackImpressManualCreateBundleErrorToast();
      const dialog = 'promotionBundle.manual.longNameDialog';
      dispatch(actionsAlert.setCustomAlert(t(`${dialog}.title`), t(`${dialog}.description`)));
      return;
    }
    // Passes the shop along with the items, so that the bundle is created for the shop whose menu
    // was shown, even if the managed shop changes later.
    navigate('promotionBundleCreate', {initialItems: selected, restaurantId});
  };
  return (
    <CustomSafeAreaView style={styles.page}>
      <View style={styles.head}>
        <AppText fontSize="S16" fontWeight="Bold">
          {t('promotionBundle.manual.header.title', {count: maxItems})}
        </AppText>
        <AppText color={Gray[550]}>{t('promotionBundle.manual.header.description')}</AppText>
      </View>
      <View style={styles.list}>
        {restaurantId !== undefined && (
          <MenuList
            {...filters}
            onSelectMenu={toggle}
            renderCustomMenuItem={item => <MenuItem data={item} isActive={isSelected(item)} onActive={toggle} />}
            restaurantId={restaurantId}
          />
        )}
      </View>
      <ButtonBar
        disabled={selected.length < MIN_ITEMS}
        onPress={goOn}
        text={t('common.next')}
        testID="manualBundle_next"
      />
    </CustomSafeAreaView>
  );
}

/** Lets staff choose the items of a bundle. `noPartnerItem` is true by default, for deep links without params. */
const ManualCreateBundle: Screen<MenuFilters> = ({route: {params}}) => (
  <PermissionGuard scope="PROMOTION_EDIT" refusal={<Redirect to="noPermissionScreen" />}>
    <Picker noPartnerItem={params.noPartnerItem ?? true} onlyDelivery={params.onlyDelivery} />
  </PermissionGuard>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  head: {...Column.List, gap: Space.S4, padding: Space.S16},
  list: {...Column.List, flex: 1},
});

export default ManualCreateBundle;
