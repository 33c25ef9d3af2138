import type {ReactNode} from 'react';
import {type ModalProps, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {Backdrop, keepPressesInside} from './Backdrop';
import {DialogBody} from './DialogBody';
import {Icon} from './Icon';
import {OverApp} from './OverApp';
import {TouchableOpacity} from './TouchableOpacity';
import {Column, Gray, Radius, Space} from './tokens';

type Props = {
  isVisible: boolean;
  /** Only visible together with `onCloseButtonPress`, which adds the header. */
  title?: string;
  onCloseButtonPress?: () => void;
  onBackdropPress?: () => void;
  /** Without it, the back key does nothing. */
  onBackButtonPress?: () => void;
  animationType?: ModalProps['animationType'];
  /** True if a part of the content scrolls itself, such as a list above buttons. */
  scrollsInside?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A card in the middle of the dimmed screen. Only its owner closes it, by `isVisible`. */
export function AppModal({
  isVisible,
  title,
  onCloseButtonPress,
  onBackdropPress,
  onBackButtonPress,
  animationType = 'fade',
  scrollsInside,
  containerStyle,
  children,
}: Props) {
  const {height} = useWindowDimensions();
  return (
    <OverApp
      accessibilityLabel={title}
      visible={isVisible}
      animationType={animationType}
      onRequestClose={onBackButtonPress}
    >
      <Backdrop onPress={onBackdropPress}>
        <View style={styles.column}>
          <View
            style={[styles.card, {maxHeight: 0.9 * height}, containerStyle]}
            testID="appModal_view"
            {...keepPressesInside}
          >
            {onCloseButtonPress && (
              <View style={styles.header}>
                <View style={styles.side} />
                <View style={styles.title}>
                  <AppText fontWeight="Bold" fontSize="S18" color={Gray[700]} textAlign="center" role="heading">
                    {title}
                  </AppText>
                </View>
                <TouchableOpacity
                  accessibilityLabel={t('common.close')}
                  onPress={onCloseButtonPress}
                  style={[styles.side, styles.close]}
                  testID="appModal_closeButton"
                >
                  <Icon name="CloseRegular" width={24} height={24} color={Gray[700]} />
                </TouchableOpacity>
              </View>
            )}
            <DialogBody scrollsInside={scrollsInside}>{children}</DialogBody>
          </View>
        </View>
      </Backdrop>
    </OverApp>
  );
}

const styles = StyleSheet.create({
  // Limits the width on tablets, and shrinks above the keyboard.
  column: {...Column.Form, flexShrink: 1},
  card: {
    flexShrink: 1,
    margin: Space.S16,
    padding: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
  },
  header: {flexDirection: 'row', alignItems: 'center', paddingVertical: Space.S4},
  // Equally wide sides keep the title in the middle.
  side: {flexGrow: 1, flexBasis: 24 + 2 * Space.S8},
  title: {flexShrink: 1},
  close: {alignItems: 'flex-end', padding: Space.S8},
});
