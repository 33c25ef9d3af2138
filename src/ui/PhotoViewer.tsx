/*
 * Shows one photo full screen in an `OverApp` layer. The gesture handlers sit on an outer view
 * that stays still, while the `transform` that comes with them applies only to the image inside. A
 * failed load swaps both for `TryAgain`, and a press on that mounts a new image, which requests
 * `url` again. The close button and `children` come later in the tree, so they lie over the photo
 * and stay during a failure.
 */
import {type ReactNode, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';

import {Icon} from './Icon';
import {OverApp} from './OverApp';
import {createPhotoGestures} from './photoGestures';
import {TouchableOpacity} from './TouchableOpacity';
import {TryAgain} from './TryAgain';
import {Gray, Space} from './tokens';

/** Gestures keep the first `onClose` and `onLongPress`: later ones have no effect on them. */
type Props = {
  url: string;
  /**
   * The viewer never hides itself, so the parent must stop rendering it here. The close button and
   * `onRequestClose` use the current function.
   */
  onClose: () => void;
  onLongPress?: () => void;
  /** White background, for drawings. */
  isLight?: boolean;
  /** Such as sheets that open over the photo. */
  children?: ReactNode;
};

export function PhotoViewer({url, onClose, onLongPress, isLight = false, children}: Props) {
  // The initializer runs once per mount: a new set on each render would replace handlers and
  // `transform` in the middle of a gesture.
  const [{panHandlers, transform}] = useState(() => createPhotoGestures(onClose, onLongPress));
  // While true, the background is white even without `isLight`, so the close icon turns dark, too.
  const [hasFailed, setFailed] = useState(false);
  return (
    <OverApp animationType="fade" onRequestClose={onClose}>
      <View style={[styles.ground, isLight && styles.light]} testID="photoViewer">
        {hasFailed ? (
          <View style={styles.missing}>
            <TryAgain onPress={() => setFailed(false)} />
          </View>
        ) : (
          <View {...panHandlers} style={styles.photo}>
            <Animated.Image
              onError={() => setFailed(true)}
              resizeMode="contain"
              source={{uri: url}}
              style={[styles.photo, {transform}]}
              testID="photoViewer_photo"
            />
          </View>
        )}
        <TouchableOpacity
          accessibilityLabel={t('common.close')}
          hitSlop={12}
          onPress={onClose}
          style={styles.close}
          testID="photoViewer_close"
        >
          <Icon name="CloseRegular" width={24} height={24} color={isLight || hasFailed ? Gray[850] : Gray.white} />
        </TouchableOpacity>
        {children}
      </View>
    </OverApp>
  );
}

const styles = StyleSheet.create({
  ground: {flex: 1, backgroundColor: '#000000'},
  light: {backgroundColor: Gray.white},
  photo: {flex: 1},
  missing: {flex: 1, justifyContent: 'center', backgroundColor: Gray.white},
  close: {position: 'absolute', top: 40, right: Space.S16, padding: Space.S8},
});
