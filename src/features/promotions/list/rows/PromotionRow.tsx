/*
 * Lays out a promotion row with a picture on the left, a column of texts in the middle and an
 * optional control on the right. It knows nothing about the kinds of promotions: the callers read
 * their records and pass in texts, elements and the props of the display components. Parts that
 * are left out take no space.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Space} from '@/ui/tokens';

import {DisplayPromotionImage, type PromotionLook} from '../components/DisplayPromotionImage';
import {DisplayTime} from '../components/DisplayTime';
import {DisplayType} from '../components/DisplayType';

/**
 * `id` is only used for the test ID of the row.
 */
type Props = {
  id: string | number;
  /**
   * Spread into the picture. Its `promotionType` also feeds the type line below the period.
   */
  look: PromotionLook;
  name?: string | null;
  isNew?: boolean;
  /** The discount, or the prices. */
  discount?: ReactNode;
  /**
   * Typed by the props of `DisplayTime`, so the two can't drift apart. Callers may pass a whole
   * record of fields that contains them.
   */
  period: Parameters<typeof DisplayTime>[0];
  /** Below the texts. */
  badge?: ReactNode;
  /** At the right end. */
  control?: ReactNode;
  /**
   * Pressing anywhere on the row calls this, as the row itself is the touchable.
   */
  onPress: () => void;
};

/** The row of a promotion with a picture. Only order discounts have none. */
export const PromotionRow = ({id, look, name, isNew, discount, period, badge, control, onPress}: Props) => (
  <TouchableOpacity onPress={onPress} style={styles.row} testID={`promotionItem_${id}`}>
    <DisplayPromotionImage {...look} />
    <View style={styles.texts}>
      <View style={styles.line}>
        <AppText fontWeight="Bold" numberOfLines={2} style={styles.text}>
          {name}
        </AppText>
        {isNew && (
          <Badge size="small" text={t('promotionList.new')} backgroundColor={Green[600]} textColor={Gray.white} />
        )}
      </View>
      {discount && (
        <View style={styles.line}>
          <Icon name="Coupon" width={14} height={14} color={Gray[400]} />
          {typeof discount === 'string' ? (
            <AppText color={Gray[550]} style={styles.text}>
              {discount}
            </AppText>
          ) : (
            discount
          )}
        </View>
      )}
      <DisplayTime {...period} />
      <DisplayType promotionType={look.promotionType} />
      {badge && <View style={styles.line}>{badge}</View>}
    </View>
    {control}
  </TouchableOpacity>
);

/**
 * `texts` takes the width that picture and control leave. `line` is shared by name, discount and
 * badge. Text inside it may shrink, so a long name leaves room for the badge beside it. A discount
 * given as a string is wrapped in `AppText`, because React Native can't render a bare string
 * inside a `View`.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Space.S12,
    paddingVertical: Space.S12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Gray[100],
  },
  texts: {flex: 1, gap: Space.S2},
  line: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  text: {flexShrink: 1},
});
