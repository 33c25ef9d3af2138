/*
 * Draws the offer with one card for each way to get reports and passes the user's choices to the
 * caller. It sends and stores nothing itself: the caller decides which sheet follows and whether
 * the offer returns. The only state here is the tick in the check box, which is handed over when
 * the sheet is closed.
 */
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {SheetTitle} from '@/ui/SheetTitle';
import {Frame, Gray, Space} from '@/ui/tokens';

import {ChatReport, EmailReport} from '../../reportMail/pictures';

/**
 * The caller keeps this component mounted and switches `visible`, so its state outlasts the sheet.
 */
type Props = {
  visible: boolean;
  /**
   * Comes from the store, so a card can change to registered while the sheet is open, for example
   * when the connection loads late.
   */
  isZELConnected: boolean;
  isEmailVerifiedEmail: boolean;
  /** `isUnwanted`: the user has ticked "Don't show this message again". */
  onDismiss: (isUnwanted: boolean) => void;
  onPressCorvi: () => void;
  /**
   * Only the caller's sheet changes here: the mail isn't sent until the user confirms the address
   * in the next one.
   */
  onPressEmail: () => void;
};

/** Offers free sales reports, in the messenger and by email. */
export function ReportRegisterModal({
  visible,
  isZELConnected: isChatRegistered,
  isEmailVerifiedEmail: isEmailRegistered,
  onDismiss,
  onPressCorvi,
  onPressEmail,
}: Props) {
  // Ticking alone has no lasting effect. If the user leaves through one of the cards, `onDismiss`
  // isn't called by that press and the tick isn't passed on.
  const [isUnwanted, setIsUnwanted] = useState(false);
  // Shared by the close button and the sheet's own dismissal, so both report the tick in the same
  // way.
  const dismiss = () => onDismiss(isUnwanted);
  return (
    <ModalBottomSheet onDismiss={dismiss} visible={visible}>
      <View style={styles.sheet}>
        <SheetTitle onClose={dismiss} testID="reportRegister" text={t('report.reportModal.title')} />
        <AppText color={Gray[550]}>{t('report.reportModal.description')}</AppText>
        <Offer
          description={t('report.reportModal.corviDescription')}
          isRegistered={isChatRegistered}
          onPress={onPressCorvi}
          picture={<ChatReport />}
          testID="reportRegister_chat"
          title={t('report.reportModal.corvi')}
        />
        <Offer
          description={t('report.reportModal.emailDescription')}
          isRegistered={isEmailRegistered}
          onPress={onPressEmail}
          picture={<EmailReport />}
          testID="reportRegister_email"
          title={t('report.reportModal.email')}
        />
        <CheckBox
          active={isUnwanted}
          onActive={() => setIsUnwanted(!isUnwanted)}
          testID="reportRegister_unwanted"
          text={t('report.reportModal.dontShowAgain')}
        />
      </View>
    </ModalBottomSheet>
  );
}

type OfferProps = {
  picture: ReactNode;
  title: string;
  description: string;
  /**
   * Disables the button and changes its text. The card itself stays, so the user sees what is
   * already set up.
   */
  isRegistered: boolean;
  onPress: () => void;
  testID: string;
};

/**
 * Has no state of its own. With one way registered and the other not, the first card's button is
 * disabled and the second can still be pressed.
 */
const Offer = ({picture, title, description, isRegistered, onPress, testID}: OfferProps) => (
  <View style={styles.card}>
    {picture}
    <View style={styles.texts}>
      <AppText fontWeight="Bold">{title}</AppText>
      <AppText color={Gray[550]}>{description}</AppText>
      <AppButton
        disabled={isRegistered}
        onPress={onPress}
        size="small"
        style={styles.button}
        testID={testID}
        text={t(isRegistered ? 'report.reportModal.registered' : 'report.reportModal.button')}
        textStyle={styles.label}
      />
    </View>
  </View>
);

/**
 * `texts` takes the width that the picture leaves, so long descriptions wrap inside the card.
 */
const styles = StyleSheet.create({
  sheet: {gap: Space.S12},
  card: {...Frame, flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S12},
  texts: {flex: 1, gap: Space.S2},
  button: {alignSelf: 'flex-end'},
  label: {fontSize: 14},
});
