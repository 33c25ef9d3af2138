/*
 * Renders a one-line banner about a branch that is closed or was opened by hand. The chosen branch
 * comes from the store and feeds two hooks, which give its delivery status and its next change.
 * describeStatus turns these into a title and an optional description. A branch in its plain open
 * state gets no banner.
 */
import {StyleSheet, View} from 'react-native';
import {CLOSE_COLOR, DeliveryStatusType, useDeliveryStatus} from '@/shared/shop/deliveryStatus';
import {useOpeningStatus} from '@/shared/shop/nextChange';
import {describeStatus} from '@/shared/shop/statusText';
import {AppText} from '@/ui/AppText';
import {Green, Red, Space} from '@/ui/tokens';
import {useChosenBranch} from './useChosenBranch';

/** Says why the chosen branch is closed, or was opened by hand, and until when. */
export function ShopCloseOpenStatus() {
  const business = useChosenBranch();
  const status = useDeliveryStatus(business);
  const {nextChange} = useOpeningStatus(business);
  // Stays below the hooks, because React needs the same hooks in each render. They therefore also
  // run while no branch is found.
  if (!business || status === DeliveryStatusType.Open || status === DeliveryStatusType.Empty) return null;

  const {title, description} = describeStatus(business, status, nextChange);
  // Any status but ForceOpen that gets this far, such as a holiday, takes the closed colours.
  const isOpen = status === DeliveryStatusType.ForceOpen;
  const color = isOpen ? Green[600] : CLOSE_COLOR;
  return (
    <View style={[styles.banner, {backgroundColor: isOpen ? Green[100] : Red[100]}]} testID="orderList_shopStatus">
      <AppText fontWeight="Bold" color={color} numberOfLines={1}>
        {title}
      </AppText>
      {description ? (
        <AppText color={color} numberOfLines={1} style={styles.until}>
          {`(${description})`}
        </AppText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {flexDirection: 'row', gap: Space.S4, paddingHorizontal: Space.S16, paddingVertical: Space.S6},
  until: {flexShrink: 1},
});
