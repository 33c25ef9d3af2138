/*
 * Draws a category as a row to press, with a round icon, a title, one line of description and an
 * arrow. A badge beside the title shows the unread number.
 */
import {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {memo} from '@/ui/memo';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  icon: ReactNode;
  title: string;
  /**
   * Cut off after one line, so that a long title of an announcement can't make the row higher.
   */
  description: string;
  /**
   * At 0 there is no badge. Numbers from 1 to 99 show as they are, and from 100 on it says '99+',
   * which keeps the badge narrow.
   */
  badgeNumber: number;
  onPress: () => void;
  testID?: string;
};

/** A category, with its newest announcement and the number of unread ones. */
export const CategoryItem = memo(function CategoryItem({
  icon,
  title,
  description,
  badgeNumber,
  onPress,
  testID,
}: Props) {
  return (
    <TouchableOpacity onPress={onPress} style={styles.row} testID={testID}>
      <View style={styles.icon}>{icon}</View>
      <View style={styles.texts}>
        <View style={styles.title}>
          <AppText fontWeight="Bold" color={Gray[700]} numberOfLines={1} style={styles.name}>
            {title}
          </AppText>
          {badgeNumber > 0 && (
            <Badge
              backgroundColor={Orange[600]}
              isNumber
              look="flagged"
              size="small"
              text={badgeNumber > 99 ? '99+' : String(badgeNumber)}
              textColor={Gray.white}
            />
          )}
        </View>
        <AppText color={Gray[550]} numberOfLines={1}>
          {description}
        </AppText>
      </View>
      <RightArrow />
    </TouchableOpacity>
  );
});

/**
 * Only `name` may shrink in the title line, so a long name is cut and the badge stays whole.
 * `texts` takes the width that the icon and arrow leave. The icon's radius of 20 is half its size,
 * which makes it a circle.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, margin: Space.S16},
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: Gray[25],
  },
  texts: {flex: 1},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  name: {flexShrink: 1},
});
