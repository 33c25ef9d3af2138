import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {selectNewOrderNotices} from './orderButton';

/** Returns how far the badge reaches beyond the button, by the number of its digits. */
function badgeOverhang(count: number) {
  if (count > 99) return Space.S8;
  return count > 9 ? Space.S2 : -Space.S2;
}

/** The number of new orders, at the upper right corner of the order button. */
export function NewOrdersBadge({buttonSize}: {buttonSize: number}) {
  const {width} = useWindowDimensions();
  // All tabs are equally wide.
  const tabWidth = useAppSelector(({tutorial}) => tutorial.settingsPosition?.width) ?? width / 5;
  const count = useAppSelector(state =>
    state.notification.showLocalNotification ? selectNewOrderNotices(state).length : 0,
  );
  if (count === 0) return null;
  const marginBesideButton = (tabWidth - buttonSize) / 2;
  return (
    <View style={[styles.badge, {right: marginBesideButton - badgeOverhang(count)}]}>
      <AppText fontWeight="Bold" color={Gray.white} maxFontSizeMultiplier={1.3}>
        {count > 99 ? '99+' : String(count)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: Space.S4,
    paddingHorizontal: Space.S4,
    borderRadius: Radius.R4,
    backgroundColor: Orange[600],
  },
});
