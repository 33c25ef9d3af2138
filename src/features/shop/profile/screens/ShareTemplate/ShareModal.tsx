/*
 * Shows a dialog with a short instruction, an animated example and one button. The dialog object
 * controls everything: its presence opens the modal, its kind selects the texts, and its picture
 * appears in the example. The button hands the same object back to the parent, which does the
 * sharing, while the other ways out just close the dialog.
 */
import {useEffect} from 'react';
import {Animated, Image, StyleSheet, useWindowDimensions, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {motion, useAnimatedNumber} from '@/ui/animation';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import type {Dialog} from './usePictureSharing';

type Props = {dialog?: Dialog; closeModal: () => void; share: (dialog: Dialog) => void};

/** Explains how to paste the copied message into the post. */
export function ShareModal({dialog, closeModal, share}: Props) {
  // Kinds other than Facebook get the texts for a picture that is saved.
  const isFacebook = dialog?.kind === 'facebook';
  // The modal stays mounted and gets its visibility as a prop. The body needs a dialog for its
  // picture and its button, so it exists only while there is one, and the animation ends with it.
  return (
    <AppModal
      isVisible={Boolean(dialog)}
      onBackButtonPress={closeModal}
      onBackdropPress={closeModal}
      onCloseButtonPress={closeModal}
    >
      {dialog && (
        <View style={styles.body}>
          <AppText textAlign="center">{t(isFacebook ? 'share.copy_link' : 'share.saveAndCopy')}</AppText>
          <PasteDemonstration picture={dialog.picture} />
          <AppButton
            width={200}
            text={t(isFacebook ? 'share.share_now' : 'share.understand')}
            onPress={() => share(dialog)}
            testID="shareModal_button"
          />
        </View>
      )}
    </AppModal>
  );
}

/** An animation of a post with the picture, and a finger that presses above it. */
function PasteDemonstration({picture}: {picture: string}) {
  // The height follows the window up to a limit: 800 gives 360, and from about 889 on it stays at
  // 400.
  const {height} = useWindowDimensions();
  /** 0: the finger is away. 1: it presses. */
  const press = useAnimatedNumber(0);
  // One round takes 2.5 seconds: 900 ms to press, 700 ms of rest and 900 ms to move away. The loop
  // has no end of its own, so the cleanup must stop it when the example disappears.
  useEffect(() => {
    const move = (toValue: number) => Animated.timing(press, {toValue, duration: 900, ...motion});
    const demonstration = Animated.loop(Animated.sequence([move(1), Animated.delay(700), move(0)]));
    demonstration.start();
    return () => demonstration.stop();
  }, [press]);

  // The finger fades in while it shrinks to its real size, which looks like a movement towards the
  // screen. Halfway, at 0.5, it has an opacity of 0.5 and a scale of 1.4.
  const finger = {
    opacity: press,
    transform: [{scale: press.interpolate({inputRange: [0, 1], outputRange: [1.8, 1]})}],
  };
  // The example is hidden from screen readers because the text above it already gives the
  // instruction.
  return (
    <View aria-hidden style={[styles.post, {height: Math.min(400, 0.45 * height)}]}>
      <View style={styles.line} />
      <View style={[styles.line, styles.shortLine]} />
      <Animated.View style={[styles.finger, finger]} />
      <Image source={{uri: picture}} resizeMode="contain" style={styles.picture} testID="shareModal_picture" />
    </View>
  );
}

/**
 * The picture needs 215 from the bottom edge of the post. In a window 400 high the post has just
 * 180, so the top 35 are clipped.
 */
const styles = StyleSheet.create({
  body: {alignItems: 'center', gap: Space.S16, padding: Space.S16},
  post: {
    alignSelf: 'stretch',
    gap: Space.S8,
    padding: Space.S16,
    overflow: 'hidden',
    borderRadius: Radius.R12,
    backgroundColor: Gray[50],
  },
  line: {width: '70%', height: 10, borderRadius: 5, backgroundColor: Gray[150]},
  shortLine: {width: '45%'},
  finger: {
    position: 'absolute',
    top: 12,
    right: 40,
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: Orange[400],
  },
  picture: {position: 'absolute', left: 30, bottom: 15, width: 200, height: 200},
});
