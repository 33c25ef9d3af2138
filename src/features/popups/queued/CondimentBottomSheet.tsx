/*
 * Shows a bottom sheet with a picture, a text and one button. Showing it is tracked once per
 * mount. The button tracks the press, stores a flag so that the announcement needn't return, and
 * closes the popup through the store. This component doesn't read the flag itself: whoever queues
 * the popup has to check it.
 */
import {useEffect} from 'react';
import {ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Orange, Radius, Space} from '@/ui/tokens';

import {CondimentPicture} from './pictures';

const trackImpressCondimentBottomSheet = () =>
  customTrackEvent({ec: 'mainMenu', ea: EVENT_ACTION.impress, c: {layer: 'noCondimentInform'}});

const trackClickCondimentAgree = () => customTrackEvent({ec: 'condimentAgreeButton', ea: EVENT_ACTION.click});

/** Announces once on each device that customers can order without sauces. */
export default function CondimentBottomSheet() {
  const dispatch = useAppDispatch();
  const {height} = useWindowDimensions();
  // The empty dependency list keeps later renders, such as those after a rotation, from tracking
  // another impression.
  useEffect(trackImpressCondimentBottomSheet, []);

  const confirm = () => {
    trackClickCondimentAgree();
    // The sheet closes without waiting for the flag to be written, so slow storage doesn't hold up
    // the user.
    fireAndForget(dispatch(actionsStorage.set('displayCondimentBottomSheet', false)));
    dispatch(actionsPopup.close());
  };
  // The sheet gets no handler for dismissal, so the confirm button is the one way here to close
  // it. The picture takes 30% of the window's height, at most 345: a height of 844 gives about
  // 253, and the limit applies from 1150.
  return (
    <ModalBottomSheet scrollsInside visible disableOnDismiss childrenContainerStyle={styles.sheet}>
      <ScrollView bounces={false}>
        <View style={styles.banner}>
          <CondimentPicture width="100%" height={Math.min(0.3 * height, 345)} />
        </View>
        <View style={styles.texts}>
          <View style={styles.title}>
            <Icon name="Condiment" width={24} height={24} color={Orange[600]} />
            <AppText allowFontScaling={false} fontWeight="Bold" fontSize="S18" role="heading" style={styles.words}>
              {t('manageBranch.condimentBottomSheet.title')}
            </AppText>
          </View>
          <AppText allowFontScaling={false}>{t('manageBranch.condimentBottomSheet.description')}</AppText>
        </View>
      </ScrollView>
      <View style={styles.button}>
        <AppButton
          look="brand"
          text={t('manageBranch.condimentBottomSheet.confirm')}
          onPress={confirm}
          testID="condimentBottomSheet_confirmButton"
        />
      </View>
    </ModalBottomSheet>
  );
}

/**
 * The sheet has no side padding, so that the banner's color reaches both edges; the texts and the
 * button bring their own. Hidden overflow clips the picture to the banner's rounded top corners.
 */
const styles = StyleSheet.create({
  sheet: {paddingHorizontal: 0},
  banner: {
    alignItems: 'center',
    overflow: 'hidden',
    borderTopLeftRadius: Radius.R12,
    borderTopRightRadius: Radius.R12,
    backgroundColor: Orange[10],
  },
  texts: {gap: Space.S8, padding: Space.S16},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  words: {flexShrink: 1},
  button: {paddingHorizontal: Space.S16},
});
