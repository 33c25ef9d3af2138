/*
 * Joins two forms for the same card under one page frame with a single button. Both form hooks
 * live here, and the chosen tab decides which one supplies the button's text, its disabled state
 * and its action. The fields only draw the form they get and report back through `onSubmit`, which
 * leads to the same action as the button.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {AppText} from '@/ui/AppText';
import {FormPage} from '@/ui/FormPage';
import {Saving} from '@/ui/Saving';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

import type {ShopCard} from '../../components/RewardCardLoader';
import {EarnFields} from './EarnFields';
import {MemberCard} from './MemberCard';
import {RedeemFields} from './RedeemFields';
import {useEarnPointsForm} from './useEarnPointsForm';
import {useRedeemForm} from './useRedeemForm';

type Props = ShopCard & {card: CrmCardFieldsFragment};

type TabProps = {text: string; isChosen: boolean; onPress: () => void; testID: string};

const Tab = ({text, isChosen, onPress, testID}: TabProps) => (
  <TouchableOpacity
    accessibilityRole="tab"
    aria-selected={isChosen}
    onPress={onPress}
    style={[styles.tab, isChosen && styles.chosen]}
    testID={testID}
  >
    <AppText color={isChosen ? Gray[850] : Gray[500]} fontSize="S16" fontWeight="Bold">
      {text}
    </AppText>
  </TouchableOpacity>
);

/** A member's card, with a tab to give points for a bill, and a tab to redeem a code. */
export function MemberPage({card, shop, setting}: Props) {
  const [tab, setTab] = useState<'earn' | 'redeem'>('earn');
  const businessId = shop.businessInformation.publicId;
  // Both hooks run whichever tab is chosen. Hooks may not be called conditionally, and this way an
  // amount or a code that was typed is still there after a look at the other tab.
  const earnPointsForm = useEarnPointsForm({card, businessId, bahtToPointRatio: setting.bahtToPointRatio});
  const redeemForm = useRedeemForm({card, businessId});

  // Spread into `FormPage` below, so the keys must match its props. An amount such as "0" or "."
  // enables the button, and `save` then answers with an alert.
  const buttonProps =
    tab === 'earn'
      ? {button: t('rewardCard.save_point'), disabled: !earnPointsForm.amount, onPress: earnPointsForm.save}
      : {button: t('rewardCard.redeem'), disabled: !redeemForm.isComplete, onPress: redeemForm.redeem};
  // The fields call this directly, past the button and its `disabled`, so the same condition is
  // checked again. Without it, a code that is too short could be sent from the keyboard.
  const submit = () => {
    if (!buttonProps.disabled) buttonProps.onPress();
  };
  // `Saving` watches both forms, so a running request shows on either tab.
  return (
    <FormPage {...buttonProps} testID="rewardcardEarn_confirm">
      <Saving visible={earnPointsForm.isSaving || redeemForm.isRedeeming} />
      <View style={styles.top}>
        <MemberCard card={card} />
        <View role="tablist" style={styles.tabs}>
          <Tab
            isChosen={tab === 'earn'}
            onPress={() => setTab('earn')}
            testID="rewardcardEarn_earn"
            text={t('rewardCard.earn')}
          />
          <Tab
            isChosen={tab === 'redeem'}
            onPress={() => setTab('redeem')}
            testID="rewardcardEarn_redeem"
            text={t('rewardCard.redeem')}
          />
        </View>
      </View>
      {tab === 'earn' ? (
        <EarnFields {...earnPointsForm} onSubmit={submit} />
      ) : (
        <RedeemFields {...redeemForm} onSubmit={submit} />
      )}
    </FormPage>
  );
}

/**
 * `flex: 1` gives the two tabs equal widths, however long their translated texts are.
 */
const styles = StyleSheet.create({
  top: {gap: Space.S12},
  tabs: {flexDirection: 'row', gap: Space.S8},
  tab: {flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 44, borderRadius: Radius.R8},
  chosen: {backgroundColor: Gray[75]},
});
