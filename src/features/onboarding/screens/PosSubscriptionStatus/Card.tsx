/*
 * Shows the order in the `posSubscription` slice as a pressable card. A press opens the details
 * page and hands it the whole registration as `posPackage`. The component takes no props and keeps
 * no state, so it follows each change of the slice.
 */
import {Image, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Radius, Space} from '@/ui/tokens';

/** The ordered package, with a link to its details. */
export function Card() {
  // May be undefined by its type, although the status page only mounts the card once there is a
  // registration. Hence the optional chaining below.
  const registration = useAppSelector(({posSubscription}) => posSubscription.registration);
  // An order with this package takes its title and photo from it. Without it, the title comes from
  // `swSubscriptionPackage`, and the card has no photo.
  const hardware = registration?.hwSubscriptionPackage;
  const photo = hardware?.photo?.largeUrl;
  return (
    <TouchableOpacity
      onPress={() => navigate('posSubscriptionDetail', {posPackage: registration})}
      style={styles.card}
      testID="posSubscriptionStatus_card"
    >
      {photo && <Image source={{uri: photo}} style={styles.photo} />}
      <View style={styles.texts}>
        <AppText fontSize="S16" fontWeight="Bold">
          {hardware ? hardware.title : registration?.swSubscriptionPackage?.title}
        </AppText>
        <View style={styles.more}>
          <AppText color={Orange[600]}>{t('posSubscription.detail')}</AppText>
          <Icon name="RightArrow" width={16} height={16} color={Orange[600]} />
        </View>
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    backgroundColor: Gray.white,
  },
  photo: {width: 72, height: 72, borderRadius: Radius.R8},
  texts: {flex: 1, gap: Space.S4},
  more: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
});
