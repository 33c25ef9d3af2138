/*
 * Shows the heading of the discount section, its add button and an explanation below. It keeps no
 * state and leaves the adding to `onPress`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {LinkButton} from '@/ui/LinkButton';
import {Gray} from '@/ui/tokens';

/** A heading with a button that adds a discount. */
export const CreateDiscount = ({onPress}: {onPress: () => void}) => (
  <View>
    <View style={styles.row}>
      <AppText fontWeight="Bold" fontSize="S16" style={styles.title}>
        {t('promotion.form1.discount')}
      </AppText>
      <LinkButton
        onPress={onPress}
        startIcon="Add"
        text={t('promotion.menuPromotionAddPromotion')}
        testID="discount_add"
      />
    </View>
    <AppText color={Gray[550]}>{t('promotion.menuPromotionDescription')}</AppText>
  </View>
);

/**
 * The title takes the spare width, which pushes the button to the end of the row.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  title: {flex: 1},
});
