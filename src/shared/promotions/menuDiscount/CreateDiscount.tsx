import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Orange} from '@/ui/tokens';

/** Stands for the discount that a menu item doesn't have yet. */
export const CreateDiscount = ({onPress}: {onPress: () => void}) => (
  <View>
    <View style={styles.row}>
      <AppText fontWeight="Bold" fontSize="S16" style={styles.title}>
        {t('promotion.form1.discount')}
      </AppText>
      <AppButton
        mode="text"
        size="small"
        onPress={onPress}
        startIcon={<Icon name="Add" width={16} height={16} color={Orange[600]} />}
        style={styles.button}
        text={t('promotion.menuPromotionAddPromotion')}
        textStyle={styles.orange}
        testID="discount_add"
      />
    </View>
    <AppText color={Gray[550]}>{t('promotion.menuPromotionDescription')}</AppText>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  title: {flex: 1},
  button: {paddingHorizontal: 0},
  orange: {color: Orange[600]},
});
