/*
 * Fills the page with a picture, a message and a link that leads back to the previous screen, as
 * nothing can be shared from here.
 */
import {Image, StyleSheet} from 'react-native';

import {goBack} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {MessagePage} from '@/ui/MessagePage';
import {Green, Space} from '@/ui/tokens';

/** Shown if the shop's menu isn't approved yet: customers can't order there. */
export const CannotShare = () => (
  <MessagePage
    picture={<Image source={require('../../../../../../assets/share_error.webp')} style={styles.picture} />}
    text={t('share.error_subtitle')}
    title={t('share.error_title')}
  >
    <AppText role="link" color={Green[600]} onPress={goBack} style={styles.link} testID="share_back">
      {t('share.error_back')}
    </AppText>
  </MessagePage>
);

/**
 * `alignSelf` keeps the link as narrow as its text, and the padding enlarges the area that reacts
 * to a press.
 */
const styles = StyleSheet.create({
  picture: {width: 240, height: 160},
  link: {alignSelf: 'center', padding: Space.S12, textDecorationLine: 'underline'},
});
