/*
 * Lists a title and a description for each way to sell in a modal. The parent decides whether it
 * is visible; the close button just calls `onClose`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useIsMart} from '@/store/mart';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

/** Explains what the delivery, self-pickup and dine-in prices are for. */
export function MultiChannelDescriptionModal({visible, onClose}: {visible: boolean; onClose: () => void}) {
  const isMart = useIsMart();
  // Each name is part of two translation keys, so a new one needs a title and a description text.
  // The order sets the numbers: a mart sees the store front as 2, other shops as 3, after
  // `fetcho`.
  const channels = isMart ? (['delivery', 'storeFront'] as const) : (['delivery', 'fetcho', 'storeFront'] as const);
  return (
    <AppModal isVisible={visible} onCloseButtonPress={onClose}>
      <View style={styles.content}>
        <AppText fontWeight="Bold" fontSize="S18" role="heading">
          {t('menu.saleChannel')}
        </AppText>
        <AppText>{t('menu.fetchoMultiChannelDescription.description')}</AppText>
        {channels.map((channel, index) => (
          <View key={channel}>
            <AppText fontWeight="Bold">
              {`${index + 1}. ${t(`menu.fetchoMultiChannelDescription.${channel}Title`)}`}
            </AppText>
            <AppText>{t(`menu.fetchoMultiChannelDescription.${channel}Description`)}</AppText>
          </View>
        ))}
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({content: {gap: Space.S12, padding: Space.S8}});
