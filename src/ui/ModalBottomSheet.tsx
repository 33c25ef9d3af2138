import {type ReactNode, use} from 'react';
import {
  ActivityIndicator,
  Animated,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';

import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {motion} from './animation';
import {Backdrop, keepPressesInside} from './Backdrop';
import {DialogBody} from './DialogBody';
import {OverApp} from './OverApp';
import {SavingArea} from './Saving';
import {TouchableOpacity} from './TouchableOpacity';
import {Column, Gray, Orange, Radius, Space} from './tokens';
import {useSheetDrag, useSheetOffset} from './useSheetDrag';

type Props = {
  visible?: boolean;
  title?: string;
  /** Adds an "OK" button beside the title. */
  onDone?: () => void;
  loading?: boolean;
  /** Called when the user has closed the sheet. Set `visible` to false then. */
  onDismiss?: () => void;
  /** The user can close the sheet only by a button inside. */
  disableOnDismiss?: boolean;
  /**
   * True if a part of the content scrolls itself, such as a list above buttons. Otherwise everything scrolls if needed.
   */
  scrollsInside?: boolean;
  childrenContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
};

/**
 * A sheet at the bottom of the dimmed screen. A quick flick down, a press beside the sheet or the back key closes it.
 */
export function ModalBottomSheet({
  visible = false,
  title,
  onDone,
  loading,
  onDismiss,
  disableOnDismiss = false,
  scrollsInside,
  childrenContainerStyle,
  testID,
  children,
}: Props) {
  const {height} = useWindowDimensions();
  const paddingBottom = Space.S24 + (use(SafeAreaInsetsContext)?.bottom ?? 0);
  const offset = useSheetOffset(visible);

  const dismiss = () => {
    if (disableOnDismiss) return;
    Animated.timing(offset, {toValue: height, duration: 200, ...motion}).start(
      ({finished}) => finished && onDismiss?.(),
    );
  };

  const dragHandlers = useSheetDrag(offset, dismiss);
  // Only limits the offset: the user can't drag the sheet up.
  const translateY = offset.interpolate({inputRange: [0, height], outputRange: [0, height], extrapolateLeft: 'clamp'});
  return (
    <OverApp accessibilityLabel={title} visible={visible} onRequestClose={dismiss}>
      <Backdrop onPress={dismiss} style={styles.backdrop}>
        <Animated.View
          style={[styles.sheet, {paddingBottom, transform: [{translateY}]}]}
          testID={testID}
          {...(disableOnDismiss ? keepPressesInside : dragHandlers)}
        >
          <SavingArea>
            {title ? (
              <View style={[styles.header, loading && styles.busy]}>
                <AppText fontWeight="Bold" fontSize="S16" role="heading" style={styles.title}>
                  {title}
                </AppText>
                {onDone && (
                  <TouchableOpacity disabled={loading} hitSlop={12} onPress={onDone}>
                    <AppText color={Orange[600]} fontSize="S16">
                      {t('common.ok')}
                    </AppText>
                  </TouchableOpacity>
                )}
              </View>
            ) : null}
            {loading && <ActivityIndicator color={Orange[600]} size="large" style={styles.spinner} />}
            <DialogBody
              contentStyle={[styles.content, childrenContainerStyle]}
              scrollsInside={scrollsInside}
              style={[{maxHeight: 0.7 * height}, loading && styles.busy]}
            >
              {children}
            </DialogBody>
          </SavingArea>
        </Animated.View>
      </Backdrop>
    </OverApp>
  );
}

const styles = StyleSheet.create({
  backdrop: {justifyContent: 'flex-end'},
  sheet: {
    ...Column.Form,
    flexShrink: 1,
    borderTopLeftRadius: Radius.R12,
    borderTopRightRadius: Radius.R12,
    backgroundColor: Gray.white,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Space.S16,
    borderBottomWidth: 1,
    borderBottomColor: Gray[100],
    // A mouse drags the sheet here, and must not select the text.
    userSelect: 'none',
  },
  title: {flexShrink: 1},
  busy: {opacity: 0.6},
  spinner: {top: 100},
  content: {paddingHorizontal: Space.S16},
});
