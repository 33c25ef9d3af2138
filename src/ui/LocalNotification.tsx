/*
 * Draws one notice as a row of icon, text, button and cross. The text and the button share
 * `onPress`, so both do the same, and without it neither reacts. The cross alone leads to
 * `onDismiss`. The component has no state and doesn't hide itself, so the owner must stop drawing
 * it after a dismissal.
 */
import type {ReactNode} from 'react';
import {type ColorValue, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from './AppText';
import {preventTapThrough} from './guardUncovered';
import {Icon} from './Icon';
import {noticeCard} from './noticeCard';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Orange, Space} from './tokens';

type Props = {
  text: string;
  /** Follows `text` in the same line, in a colour of its own. */
  subText?: string;
  subTextColor?: ColorValue;
  buttonText?: string;
  buttonTextColor?: ColorValue;
  icon?: ReactNode;
  onPress?: () => void;
  /**
   * The cross shows even without this callback. Only `noDismiss` removes it.
   */
  onDismiss?: () => void;
  /** Hides the cross that closes the notice. */
  noDismiss?: boolean;
  backgroundColor?: ColorValue;
  textColor?: ColorValue;
  /**
   * Also switches on a border of width 1. Without a colour, no border is added here.
   */
  borderColor?: ColorValue;
  /**
   * Colours the cross, not `icon`, which arrives as a finished element.
   */
  iconColor?: ColorValue;
  /** True if screen readers have already announced the text. */
  isAnnounced?: boolean;
  testID?: string;
};

/** A notice inside the app, such as "A new version is available". Not a notification of the phone. */
export function LocalNotification({
  text,
  subText,
  subTextColor,
  buttonText,
  buttonTextColor = Orange[600],
  icon,
  onPress,
  onDismiss,
  noDismiss = false,
  backgroundColor = Gray.white,
  textColor = Gray[850],
  borderColor,
  iconColor = Gray[550],
  isAnnounced = false,
  testID,
}: Props) {
  // `subText` is nested in the main text, so it flows on in the same line and the limit of two
  // lines counts for both together.
  return (
    <View
      accessibilityLiveRegion={isAnnounced ? 'none' : 'polite'}
      style={[noticeCard, styles.row, {backgroundColor}, borderColor && {borderWidth: 1, borderColor}]}
      testID={testID}
    >
      {icon}
      <TouchableOpacity disabled={!onPress} onPress={onPress} style={styles.text}>
        <AppText color={textColor} fontSize="S16" numberOfLines={2}>
          {text}
          {subText && <AppText color={subTextColor} fontSize="S16">{` ${subText}`}</AppText>}
        </AppText>
      </TouchableOpacity>
      {buttonText && (
        <TouchableOpacity disabled={!onPress} onPress={onPress} style={styles.button}>
          <AppText color={buttonTextColor} fontSize="S16" fontWeight="Medium">
            {buttonText}
          </AppText>
        </TouchableOpacity>
      )}
      {!noDismiss && (
        <TouchableOpacity
          accessibilityLabel={t('common.close')}
          hitSlop={Space.S12}
          onPress={preventTapThrough(onDismiss)}
          testID="dismiss_icon"
        >
          <Icon name="Close" width={24} height={24} color={iconColor} />
        </TouchableOpacity>
      )}
    </View>
  );
}

/**
 * `flex: 1` moves the button and the cross to the right edge. The minimum heights keep the text
 * and the button easy to hit even with a single short line.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, paddingHorizontal: Space.S12},
  text: {flex: 1, justifyContent: 'center', minHeight: 52, paddingVertical: Space.S8},
  button: {justifyContent: 'center', minHeight: 44},
});
