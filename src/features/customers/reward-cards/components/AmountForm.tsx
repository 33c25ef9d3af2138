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
import {BackConfirmGuard, type ConfirmBack} from '@/ui/BackConfirmGuard';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {Space} from '@/ui/tokens';

import type {Fault} from '../terms';
import type {HeldCard} from './HeldSetting';

type Props = {
  card: HeldCard;
  heading: ReactNode;
  label: string;
  unit: string;
  initialText: string;
  /** Whether a text can become an amount; every text unless given. */
  accepts?: (text: string) => boolean;
  /** What the text changes, or what is wrong with it. */
  read: (text: string) => Partial<Pick<CrmSetting, 'bahtToPointRatio' | 'welcomeBonus'>> | Fault;
};

/** The page for one value of the card. */
export function AmountForm({card, heading, label, unit, initialText, accepts, read}: Props) {
  const dispatch = useAppDispatch();
  const id = useId();
  const guard = useRef<ConfirmBack>(null);
  const [opened] = useState(card.setting);
  const [filled] = useState(initialText);
  const [text, setText] = useState(filled);

  const change = (typed: string) => {
    if (!accepts || accepts(typed)) setText(typed);
  };
  const [save, isSaving] = useOneAtATime(async () => {
    const changes = read(text);
    if ('title' in changes) {
      dispatch(actionsAlert.setCustomAlert(changes.title, changes.message));
      return;
    }
    const {publicId} = card.shop.businessInformation;
    const [saved] = await execPromise(dispatch(actionsCRM.saveAmount(id, publicId, opened, changes)));
    // A failure has been shown.
    if (saved) guard.current?.back();
  });
  return (
    <FormPage button={t('rewardCard.rewardPoint.save')} onPress={save} testID="rewardCard_save">
      <BackConfirmGuard ref={guard} enabled={text !== filled} />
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
