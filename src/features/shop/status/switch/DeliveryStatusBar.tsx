import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FontSize, Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  title: string;
  titleColor: string;
  /** Until when, in brackets after the title. */
  description?: string;
  bgColor: string;
  actionTitle?: string;
  /** Turns in the action's place. */
  actionLoading?: boolean;
  onPress?: () => void;
  actionTestID?: string;
};

/** Says at the foot of the home's header whether the shop takes orders, and lets staff change it. */
export const DeliveryStatusBar = ({
  title,
  titleColor,
  description,
  bgColor,
  actionTitle,
  actionLoading,
  onPress,
  actionTestID,
}: Props) => (
  <View style={[styles.bar, {backgroundColor: bgColor}]}>
    <View style={styles.texts}>
      <AppText fontWeight="Bold" fontSize="S16" color={titleColor} testID="manageBranch_deliveryStatus">
        {title}
      </AppText>
      {description ? (
        <AppText color={Gray.white} style={styles.until} testID="manageBranch_deliveryStatusUntil">
          {`(${description})`}
        </AppText>
      ) : null}
    </View>
    {actionLoading ? (
      <ActivityIndicator color={Orange[600]} />
    ) : (
      actionTitle &&
      onPress && (
        <AppButton
          mode="flat"
          size="small"
          textStyle={FontSize.S14}
          text={actionTitle}
          onPress={onPress}
          testID={actionTestID}
        />
      )
    )}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 48 + Space.S16,
    paddingHorizontal: Space.S16,
    paddingTop: Space.S8,
    // The home's sections lie over the last 16 points.
    paddingBottom: Space.S8 + Space.S16,
  },
  // Small screens have no room for both on one line: the end of a close must stay readable.
  texts: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Space.S4},
  until: {flexShrink: 1},
});
