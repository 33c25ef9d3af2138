/*
 * Shows one translated text that tells how many months the points stay valid.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Column, Gray, Space} from '@/ui/tokens';

/**
 * Fixed in the app and only inserted into the text, so changing it here doesn't change when points
 * expire.
 */
const VALIDITY_MONTHS = 6;

/** How long customers can use the points of a reward card. */
export default function ExpiredPoint() {
  return (
    <View style={styles.page}>
      <AppText fontSize="S16" style={styles.text}>
        {t('rewardCard.expired.description', {number: VALIDITY_MONTHS})}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Gray.white},
  text: {...Column.Form, padding: Space.S16},
});
