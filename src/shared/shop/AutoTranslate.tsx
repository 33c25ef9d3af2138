/*
 * Shows an icon beside the caller's bold title and a smaller description, which is the same for
 * each caller. It keeps no state and handles no presses.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Radius, Space} from '@/ui/tokens';

/** A banner that says that the platform translates the shop's texts for customers from abroad. */
export const AutoTranslate = ({title}: {title: string}) => (
  <View style={styles.box}>
    <Icon name="Translate" width={24} height={24} color={Gray[550]} />
    <View style={styles.texts}>
      <AppText fontWeight="Bold">{title}</AppText>
      <AppText fontSize="S12">{t('expat.autoTranslateBanner.description')}</AppText>
    </View>
  </View>
);

/**
 * `texts` takes the width that the icon leaves, so long translations wrap inside the box.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Gray[50],
  },
  texts: {flex: 1},
});
