/*
 * Draws one row of the bundle picker and decides whether its item can be chosen at all. The row
 * holds no state: `isActive` comes from the parent, and the checkbox reports the whole item back
 * through `onActive`. An item that fails `canBeInBundle` gets a status text in place of the
 * checkbox; the picker applies the same function in its own handler, since the list can report
 * such an item too.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import {Prices} from '@/shared/menu/Prices';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Gray, Space} from '@/ui/tokens';

import type {PickerItem} from '../SelectMenu/filters';

type Props = {data: PickerItem; isActive: boolean; onActive: (item: PickerItem) => void};

/** Bundles are only sold for delivery and self-pickup. */
export const canBeInBundle = ({deliveryAvailable, selfPickupAvailable}: PickerItem) =>
  deliveryAvailable || selfPickupAvailable;

/** A menu item with a checkbox that adds it to the bundle. */
export const MenuItem = ({data, isActive, onActive}: Props) => (
  <View style={styles.row}>
    <MenuPhoto url={data.image?.smallUrl} size={64} />
    <View style={styles.texts}>
      <AppText fontSize="S16" fontWeight="Bold" numberOfLines={1}>
        {data.name.primary}
      </AppText>
      <Prices data={data} />
      <AppText color={Gray[550]} numberOfLines={2}>
        {data.description?.primary}
      </AppText>
    </View>
    {canBeInBundle(data) ? (
      <CheckBox
        accessibilityLabel={data.name.primary}
        active={isActive}
        onActive={() => onActive(data)}
        testID={`manualBundle_check${data.id}`}
      />
    ) : (
      <AppText color={Gray[500]}>{t('menu.status.NOT_DELIVERY')}</AppText>
    )}
  </View>
);

/**
 * `flex: 1` gives the texts the width left between photo and checkbox, so long names are cut
 * instead of pushing the checkbox out of the row.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S16},
  texts: {flex: 1},
});
