/*
 * Shows a bottom sheet with the email address and hands each press to its parent through a
 * callback. It keeps no state: the parent decides with `visible` whether the sheet is open, and
 * has to change that itself after a callback.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {SheetTitle} from '@/ui/SheetTitle';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  visible: boolean;
  /**
   * Only shown as text here. To change it, the user presses the pencil, which calls `onEditPress`.
   */
  email: string;
  /**
   * Called by the sheet itself and by the close button of its title, so both ways of leaving end
   * the same.
   */
  onDismiss: () => void;
  onEditPress: () => void;
  /** Sends the mail. */
  onButtonPress: () => void;
};

/** Lets the user check the email address before the verification mail is sent. */
export const VerifyEmailBottomSheet = ({visible, email, onDismiss, onEditPress, onButtonPress}: Props) => (
  <ModalBottomSheet childrenContainerStyle={styles.sheet} onDismiss={onDismiss} visible={visible}>
    <SheetTitle onClose={onDismiss} testID="verifyEmail" text={t('report.emailConfirmation.title')} />
    <AppText color={Gray[550]}>{t('report.emailConfirmation.description')}</AppText>
    <View style={styles.address}>
      <View style={styles.text}>
        <AppText color={Gray[550]}>{t('report.emailConfirmation.input')}</AppText>
        <AppText fontSize="S16">{email}</AppText>
      </View>
      <AppIcon
        accessibilityLabel={t('common.edit')}
        icon={<Icon color={Orange[600]} name="Pencil" />}
        onPress={onEditPress}
        style={styles.edit}
        testID="verifyEmail_edit"
      />
    </View>
    <AppButton onPress={onButtonPress} testID="verifyEmail_next" text={t('report.emailConfirmation.next')} />
  </ModalBottomSheet>
);

/**
 * `text` takes the free width and pushes the pencil to the right edge. The pencil's negative
 * margin equals its padding, so the icon lines up with the edge despite its larger touch area.
 */
const styles = StyleSheet.create({
  sheet: {gap: Space.S12},
  address: {flexDirection: 'row', alignItems: 'center'},
  text: {flex: 1},
  edit: {marginRight: -Space.S12, padding: Space.S12},
});
