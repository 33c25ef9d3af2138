/*
 * Draws the congratulations with a single button. It has no state of its own: the button only
 * calls `saveToStorage`, and the popup stays until the parent sets `isVisible` to false.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Images} from '@/ui/images/Images';
import {Space} from '@/ui/tokens';

/**
 * The page spreads the result of `useCongratulations` onto this component, so the names here must
 * match the ones returned there.
 */
type Props = {
  isVisible: boolean;
  /** Called when the user closes the popup. */
  saveToStorage: () => void;
};

/** Congratulates a shop that has finished its checklist. */
export const ChecklistSuccessPopup = ({isVisible, saveToStorage: close}: Props) => (
  <AppModal isVisible={isVisible}>
    <View style={styles.content}>
      <Images.ChecklistSuccess width={275} height={135} style={[styles.picture]} />
      <AppText fontSize="S18" fontWeight="Bold" role="heading" testID="success_new_popup_title" textAlign="center">
        {t('onboardingChecklist.popup.title')}
      </AppText>
      <AppText textAlign="center">{t('onboardingChecklist.popup.subTitle')}</AppText>
      <AppButton
        onPress={close}
        style={styles.button}
        testID="success_new_popup_button"
        text={t('onboardingChecklist.successPopup.understand')}
      />
    </View>
  </AppModal>
);

/**
 * A column stretches its children, which can't widen a picture of fixed width, so the picture is
 * centred on its own.
 */
const styles = StyleSheet.create({
  content: {gap: Space.S8, padding: Space.S8},
  picture: {alignSelf: 'center'},
  button: {marginTop: Space.S8},
});
