import {Image, StyleSheet, View} from 'react-native';

import {goBack} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Message} from '@/ui/Message';
import {Gray, Green, Space} from '@/ui/tokens';

/** Customers can't order from a shop whose menu isn't approved yet. */
export const CannotShare = () => (
  <View style={styles.page}>
    <Image source={require('../../../../../../assets/share_error.webp')} style={styles.picture} />
    <Message title={t('share.error_title')} text={t('share.error_subtitle')} />
    <AppText role="link" color={Green[600]} onPress={goBack} style={styles.link} testID="share_back">
      {t('share.error_back')}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    padding: Space.S32,
    backgroundColor: Gray.white,
  },
  picture: {width: 240, height: 160},
  link: {padding: Space.S12, textDecorationLine: 'underline'},
});
