import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FontSize, Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  title: string;
  titleColor: string;
  /** Says when the status ends. Shown in brackets after the title. */
  description?: string;
  bgColor: string;
  actionTitle?: string;
  /** Shows a spinner instead of the button. */
  actionLoading?: boolean;
  onPress?: () => void;
  actionTestID?: string;
};

/** The bar at the bottom of the home's header. Says whether the shop takes orders, with a button to change it. */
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
    // The sections of the home cover the last 16 points: `Space.S16` here and in `paddingBottom`.
    minHeight: 48 + Space.S16,
    paddingHorizontal: Space.S16,
    paddingTop: Space.S8,
    paddingBottom: Space.S8 + Space.S16,
  },
  // On small screens, title and description need two lines.
  texts: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Space.S4},
  until: {flexShrink: 1},
});
