/*
 * Tells staff that a phone number has no card, shows the shop's QR code for signing up, and
 * searches for the number again when the button is pressed. The page doesn't switch to the member
 * itself: it passes the card to `onFound`, and `RewardcardEarn` keeps it in its state and then
 * renders `MemberPage` instead. Until a card is found, the page stays and the search can be
 * repeated.
 */
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FormPage} from '@/ui/FormPage';
import {QrCode} from '@/ui/QrCode';
import {Spinner} from '@/ui/Spinner';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import type {ShopCard} from '../../components/RewardCardLoader';

/**
 * `onFound` is called only with a card, so the caller needs no check for an empty result.
 */
type Props = ShopCard & {phoneNumber: string; onFound: (card: CrmCardFieldsFragment) => void};

/** True if the number has no card yet, or is invalid. The page already shows that there is no member. */
const meansNoCard = (failure: unknown) =>
  failure instanceof THandleErrorResponse && ['400', '404'].includes(failure.statusCode);

/** Shown for a phone number without a card. The customer scans the QR code to sign up. */
export function RegistrationPage({phoneNumber, shop, setting, onFound}: Props) {
  const dispatch = useAppDispatch();
  // Runs after the customer has signed up on their own phone. It uses the number from the props,
  // as there is no field on this page to correct it.
  const [findCard, isWaiting] = useOneAtATime(async () => {
    const {publicId} = shop.businessInformation;
    // Nothing happens if staff have left the page meanwhile.
    const [card, failure] = await execPromise(
      failIfPageChanges(() => dispatch(actionsCRM.findMember(publicId, phoneNumber))),
    );
    // Still having no card is an expected answer here. A `statusCode` of '404' leaves the page as
    // it is, while '500' goes to `showFailure`. The codes are compared as strings, so a numeric
    // 404 wouldn't match.
    if (card) onFound(card);
    else if (!meansNoCard(failure)) showFailure(failure);
  });
  // If the setting has no `qrcode`, the box keeps its two texts and leaves out the picture.
  return (
    <FormPage button={t('rewardCard.earn_with_number')} onPress={findCard} testID="rewardcardEarn_registered">
      <Spinner visible={isWaiting} />
      <View>
        <AppText color={Orange[600]} fontSize="S32" fontWeight="Bold" textAlign="center">
          {formatPhoneNumberDisplay(phoneNumber)}
        </AppText>
        <AppText fontSize="S16" textAlign="center">
          {t('rewardCard.notfound')}
        </AppText>
      </View>
      <View style={styles.box}>
        <AppText fontSize="S18" fontWeight="Bold" textAlign="center">
          {t('rewardCard.new_register')}
        </AppText>
        <AppText color={Gray[550]} textAlign="center">
          {t('rewardCard.qr_scan')}
        </AppText>
        {setting.qrcode ? <QrCode text={setting.qrcode} size={200} /> : null}
      </View>
      <AppText textAlign="center">{t('rewardCard.regis_complete')}</AppText>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S16,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R12,
  },
});
