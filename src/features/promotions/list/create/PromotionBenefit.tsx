/*
 * Shows a picture, a title, a text and a link about order discounts. The texts come from the
 * remote config and the link label from the app's translations, while the parent decides what the
 * link opens.
 */
import {StyleSheet, View} from 'react-native';

import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale, t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Message} from '@/ui/Message';
import {Orange, Space} from '@/ui/tokens';

import {RoundPicture} from '../components/RoundPicture';

/** Explains the benefits of order discounts. */
export function PromotionBenefit({onLearnMore}: {onLearnMore: () => void}) {
  // Both values are maps from language to text, so each is indexed with the current locale below.
  const {title, description} = useRemoteConfigValue('minimumPurchasePromotionBenefit');
  const language = currentLocale();
  return (
    <View style={styles.column}>
      <RoundPicture name="Receipt" size={120} />
      <Message title={title[language]} text={description[language]} />
      <AppText role="link" color={Orange[600]} onPress={onLearnMore}>
        {t('promotionList.minPromotionHowTo')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({column: {alignItems: 'center', gap: Space.S8, padding: Space.S16}});
