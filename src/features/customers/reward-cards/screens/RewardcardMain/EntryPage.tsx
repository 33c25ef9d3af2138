/*
 * Offers one field for two kinds of input and tells them apart by length alone. A text of
 * `CODE_LENGTH` characters is redeemed on the spot; anything else must be a valid phone number,
 * which is looked up and opens `rewardcardEarn`, with or without a card. `confirm` serves both the
 * button and the Enter key, and its waiting flag drives one of two indicators.
 */
import {useIsFocused, useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {isPhoneNumberValid} from '@/base/phone';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useFixTooltipOverflowEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {isNotFound} from '@/services/graphql/errors';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {usePermissions} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {Spinner} from '@/ui/Spinner';
import {useReturnCount} from '@/ui/useVisitKey';

import {enterKeyProps} from '../../components/enterKeyProps';
import {CODE_LENGTH, redeemCode} from '../../operations/redeemCode';
import {CardPicture} from '../../pictures';
import {SettingTooltip} from './RewardcardSetting';

/** Staff enter a member's phone number to open the card, or a code to redeem it at once. */
export function EntryPage({shopPublicId}: {shopPublicId?: string}) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const {currentData: permissions} = usePermissions();
  const mayUseCards = permissions.includes('CRM_EARN_BURN');
  // `RewardcardSetting` reads the same flag and tests the opposite, so the tooltip is drawn either
  // here or in the header, not in both. Change the two together.
  const isTooltipOnPage = useFixTooltipOverflowEnabled();
  // Used as the `key` of the field. A new key makes React mount the field again, which triggers
  // `autoFocus`; the text survives, since it is kept in this component.
  const returnCount = useReturnCount(useIsFocused());
  const [text, setText] = useState('');
  // The value is also the end of a translation key: 'code_invalid' shows
  // `rewardCard.code_invalid`. A new value needs a text of that name.
  const [fault, setFault] = useState<'form_invalid' | 'code_invalid'>();

  // Typing and the clear button both come through here, so an old error doesn't stay beside a new
  // text.
  const change = (typed: string) => {
    setText(typed);
    setFault(undefined);
  };
  const openMember = async (publicId: string) => {
    // Must finish before the navigation below: with `member: true`, `RewardcardEarn` takes the
    // card from the store when it opens.
    const [card, failure] = await execPromise(dispatch(actionsCRM.findMember(publicId, text)));
    // Staff have left the page, so nothing opens, and no failure shows.
    if (!navigation.isFocused()) return;
    // A number without a card is no failure here. It goes on to `navigate` with `member: false`,
    // which opens the page for signing up. On other failures the text stays for another try.
    if (!card && !isNotFound(failure)) {
      showFailure(failure);
      return;
    }
    navigate('rewardcardEarn', {code: text, member: Boolean(card)});
    setText('');
  };
  const isCode = text.length === CODE_LENGTH;
  const [confirm, isWaiting] = useOneAtATime(async () => {
    // The length is tested first, so a text as long as a code never reaches the phone number
    // check.
    if (shopPublicId && isCode) {
      const result = await dispatch(redeemCode({businessId: shopPublicId, code: text}, 'main'));
      // The field is emptied only after a success, ready for the next customer. Otherwise the code
      // stays, so that staff can correct it.
      if (result === 'redeemed') setText('');
      if (result === 'unknown') setFault('code_invalid');
    } else if (shopPublicId && (await isPhoneNumberValid(text))) {
      await openMember(shopPublicId);
    } else {
      setFault('form_invalid');
    }
  });
  // One flag covers both kinds of work, and the length of the text splits it: a redemption shows
  // `Saving`, a search shows `Spinner`.
  const isRedeeming = isWaiting && isCode;
  const isFindingMember = isWaiting && !isCode;
  return (
    <>
      <Spinner visible={isFindingMember} />
      <FormPage
        disabled={!mayUseCards}
        button={t('rewardCard.confirm')}
        onPress={confirm}
        testID="rewardcardMain_confirm"
      >
        <Saving visible={isRedeeming} />
        <CardPicture width="100%" height={140} />
        <AppText fontSize="S18" fontWeight="Bold" role="heading" textAlign="center">
          {t('rewardCard.earn_redeem')}
        </AppText>
        <FormTextField
          // When staff come back for the next customer, a new field takes the focus.
          key={returnCount}
          $clearable
          $errorMessage={fault && t(`rewardCard.${fault}`)}
          $hideLabel
          $onClearText={() => change('')}
          accessibilityLabel={t('rewardCard.phone_redeem')}
          autoFocus
          editable={mayUseCards}
          keyboardType="number-pad"
          onChangeText={change}
          placeholder={t('rewardCard.phone_redeem')}
          testID="rewardcardMain_entry"
          value={text}
          // In browsers, Enter also works in read-only fields.
          {...(mayUseCards && enterKeyProps(() => confirm()))}
        />
      </FormPage>
      {isTooltipOnPage && <SettingTooltip style={styles.tooltip} />}
    </>
  );
}

/**
 * Replaces the offset that the tooltip gets under the gear in the header.
 */
const styles = StyleSheet.create({tooltip: {top: 0}});
