/*
 * Stacks a picture, a message about automatic acceptance and, for staff with the permission, a
 * link to the setting. The permission decides about the link alone; the explanation is there for
 * everyone.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useHasPermission} from '@/store/currentReaders';
import {useRestaurantPart} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Message} from '@/ui/Message';
import {FastForward} from '@/ui/pictures/FastForward';
import {Orange, Space} from '@/ui/tokens';

/** Replaces the empty list of new orders if these are accepted automatically. */
export function AutoAcceptPanel() {
  // Undefined if no single shop is in view. `ListEmpty` also shows this panel when all branches
  // accept automatically, and the setting then opens without a shop id.
  const shopId = useRestaurantPart(shop => shop?.id);
  const mayChange = useHasPermission('ONLINEORDER_AUTO_ACCEPT');
  return (
    <View style={styles.panel}>
      <FastForward />
      <Message title={t('order.autoAcceptOrder.title')} text={t('order.autoAcceptOrder.description')} />
      {mayChange && (
        <AppText
          role="link"
          fontSize="S16"
          color={Orange[600]}
          onPress={() => navigate('acceptOrderSetting', {shopId})}
          style={styles.link}
        >
          {t('order.autoAcceptOrder.setting')}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {alignItems: 'center', gap: Space.S8, padding: Space.S24},
  link: {padding: Space.S12, textDecorationLine: 'underline'},
});
