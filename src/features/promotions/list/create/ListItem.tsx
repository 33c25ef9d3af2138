/*
 * Draws one pressable row with an image, a title, an optional badge, a description and an arrow.
 * While `isLoading` is true, a spinner takes the place of the arrow and presses are ignored.
 */
import type {ReactNode} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Orange, Space} from '@/ui/tokens';

type Props = {
  image: ReactNode;
  title?: string;
  description?: string;
  /**
   * Grey is the default and applies to `undefined` only, so callers can pass `undefined` for a
   * normal row and a colour for one that needs attention.
   */
  descriptionColor?: string;
  newBadge?: boolean;
  /** True while the row can't be pressed yet. */
  isLoading?: boolean;
  onPress: () => void;
  testID: string;
};

export const ListItem = ({
  image,
  title,
  description,
  descriptionColor = Gray[500],
  newBadge,
  isLoading,
  onPress,
  testID,
}: Props) => (
  <TouchableOpacity disabled={isLoading} onPress={onPress} style={styles.row} testID={testID}>
    {image}
    <View style={styles.texts}>
      <View style={styles.title}>
        <AppText fontWeight="Bold" style={styles.text}>
          {title}
        </AppText>
        {newBadge && (
          <Badge look="flagged" text={t('common.new')} backgroundColor={Green[600]} textColor={Gray.white} />
        )}
      </View>
      <AppText fontSize="S12" color={descriptionColor}>
        {description}
      </AppText>
    </View>
    {isLoading ? <ActivityIndicator color={Orange[600]} /> : <Icon name="RightArrow" color={Gray[400]} />}
  </TouchableOpacity>
);

/**
 * `texts` takes the width left between the image and the arrow. Inside it, the title may shrink,
 * so a long one leaves room for the badge beside it.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, paddingVertical: Space.S12},
  texts: {flex: 1},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  text: {flexShrink: 1},
});
