import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {SheetTitle} from '@/ui/SheetTitle';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  visible: boolean;
  email: string;
  /** Seconds until the user can send the mail again. */
  timeout: number;
  loading: boolean;
  onBack: () => void;
  onDismiss: () => void;
  onResendEmail: () => void;
  /** Opens the mailbox. */
  onButtonPress: () => void;
};

/** Asks the user to open the link in the verification mail. Can send the mail again. */
export const EmailSentBottomSheet = ({
  visible,
  email,
  timeout,
  loading,
  onBack,
  onDismiss,
  onResendEmail,
  onButtonPress,
}: Props) => (
  <ModalBottomSheet childrenContainerStyle={styles.sheet} loading={loading} onDismiss={onDismiss} visible={visible}>
    <SheetTitle onBack={onBack} onClose={onDismiss} testID="emailSent" text={t('report.emailConfirmation.title')} />
    <AppText color={Gray[550]}>{t('report.emailConfirmation.confirmation', {value: email})}</AppText>
    <AppText color={Gray[550]}>{t('report.emailConfirmation.didNotReceived')}</AppText>
    <TouchableOpacity disabled={timeout > 0} hitSlop={Space.S12} onPress={onResendEmail} testID="emailSent_resend">
      <AppText color={timeout > 0 ? Gray[400] : Orange[700]} style={styles.link}>
        {t('report.emailConfirmation.sendAgain', {value: timeout > 0 ? `(${timeout}s)` : ''})}
      </AppText>
    </TouchableOpacity>
    <AppButton onPress={onButtonPress} testID="emailSent_inbox" text={t('report.emailConfirmation.openMail')} />
  </ModalBottomSheet>
);

const styles = StyleSheet.create({
  sheet: {gap: Space.S12},
  // Digits of equal width: the text doesn't move while the seconds count down.
  link: {fontVariant: ['tabular-nums']},
});
