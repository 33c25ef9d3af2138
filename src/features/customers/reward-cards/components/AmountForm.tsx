/*
 * Shows one amount of the reward card in a text field and saves it. The page that uses the form
 * supplies the rules: `accepts` filters while the user types, and `parse` turns the final text
 * into the fields to change or into an error for an alert. The save gets the setting as it was
 * when the form opened, together with the changed fields. The form closes only after a successful
 * save.
 */
import {type ReactNode, useId, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import type {CrmSetting} from '@/shared/reward-cards/state/crm';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {Space} from '@/ui/tokens';

import type {Fault} from '../cardSettings';
import type {ShopCard} from './RewardCardLoader';

type Props = {
  card: ShopCard;
  heading: ReactNode;
  label: string;
  unit: string;
  initialText: string;
  /** False for texts that the field refuses while the user types. Accepts all by default. */
  accepts?: (text: string) => boolean;
  /** Returns the fields to change, or the error if the text is wrong. */
  parse: (text: string) => Partial<Pick<CrmSetting, 'bahtToPointRatio' | 'welcomeBonus'>> | Fault;
};

/** The page that changes one amount of the reward card. */
export function AmountForm({card, heading, label, unit, initialText, accepts, parse}: Props) {
  // Hooks and handlers below all belong to one opened form.
  const dispatch = useAppDispatch();
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  // Both stay the same if the card is reloaded while the form is open.
  const [openedSetting] = useState(card.setting);
  const [openedText] = useState(initialText);
  const [text, setText] = useState(openedText);

  // The field shows `text`, so a refused change leaves the previous text in place.
  const change = (typed: string) => {
    if (!accepts || accepts(typed)) setText(typed);
  };
  const [save, isSaving] = useOneAtATime(async () => {
    const parsed = parse(text);
    // The fields that can be changed include no `title`, so its presence marks an error.
    const isFault = 'title' in parsed;
    if (isFault) {
      dispatch(actionsAlert.setCustomAlert(parsed.title, parsed.message));
      return;
    }
    // The shop comes from the card and not from the store, so the amount goes to the shop whose
    // card is shown.
    const {publicId} = card.shop.businessInformation;
    // `formId` stays the same for repeated presses in this form, and differs between forms.
    // `openedSetting` is the state that the user saw, not a reloaded one.
    const [saved] = await execPromise(dispatch(actionsCRM.saveAmount(formId, publicId, openedSetting, parsed)));
    // The text still differs from `openedText` after a save, so the form leaves through the
    // guard's own handle. Without a result it stays open with the typed text.
    if (saved) guard.current?.back();
  });
  return (
    <FormPage button={t('rewardCard.rewardPoint.save')} onPress={save} testID="rewardCard_save">
      <BackConfirmGuard ref={guard} enabled={text !== openedText} />
      <Saving visible={isSaving} />
      {heading}
      <View style={styles.row}>
        <FormTextField
          $hideLabel
          $inputStyle={styles.number}
          $width={120}
          accessibilityLabel={label}
          keyboardType="number-pad"
          onChangeText={change}
          placeholder={t('rewardCard.rewardPoint.amount')}
          testID="rewardCard_amount"
          value={text}
        />
        <AppText style={styles.unit}>{unit}</AppText>
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', gap: Space.S12},
  number: {textAlign: 'center'},
  unit: {marginTop: Space.S12},
});
