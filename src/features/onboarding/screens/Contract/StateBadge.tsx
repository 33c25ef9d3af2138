/*
 * Turns the state of a row into a small coloured label. The kind of row decides which function
 * looks up the text and colours, and a state unknown to that function gives no label at all.
 */
import {StyleSheet, View} from 'react-native';

import {CONTRACT_STATE, POS_SUBSCRIPTION_STATUS} from '@/base/constants/businesses';
import {t} from '@/i18n/i18n';
import {APPROVED, DRAFT_STATE, REJECT, VERIFY} from '@/shared/finance/contractStates';
import {AppText} from '@/ui/AppText';
import {Gray, Green, Radius, Red, Space, Yellow} from '@/ui/tokens';

import {posStates} from '../PosSubscriptionStatus/posStates';
import {type ContractRow, getContractState, isPosContractRow} from './contractRows';

/** `text`: some translations end with a space. */
type Badge = {text: string; background: string; color?: string};

/**
 * The checks run from top to bottom and the first match wins, so a pending deposit keeps its own
 * text whatever the lists contain.
 */
function contractBadge(state: string): Badge | undefined {
  if (state === CONTRACT_STATE.PENDING_DEPOSIT) {
    return {text: t('contract.pending_deposit'), background: Red[600], color: Gray.white};
  }
  if (DRAFT_STATE.includes(state)) return {text: t('contract.draft'), background: Gray[100]};
  if (REJECT.includes(state)) return {text: t('contract.reject'), background: Red[600], color: Gray.white};
  // The state is part of the key, so a state added to `VERIFY` also needs a text of its own.
  if (VERIFY.includes(state)) return {text: t(`contract.${state}`), background: Yellow[600]};
  if (APPROVED.includes(state)) return {text: t('contract.approved'), background: Green[500]};
  return undefined;
}

const {CREATED, EQUIPMENT_DELIVERED, ACTIVE} = POS_SUBSCRIPTION_STATUS;
/**
 * Other known states are yellow, as steps still under way.
 */
const posBackgrounds: Record<string, string> = {
  [CREATED]: Gray[100],
  [EQUIPMENT_DELIVERED]: Green[500],
  [ACTIVE]: Green[500],
};

function posBadge(state: string): Badge | undefined {
  const index = posStates.indexOf(state);
  if (index < 0) return undefined;
  // The keys of the texts are numbers, in the order of `posStates`.
  return {text: t(`posSubscription.statusList.${index}`), background: posBackgrounds[state] ?? Yellow[600]};
}

export function StateBadge({row}: {row: ContractRow}) {
  const state = getContractState(row);
  // The same word can mean different things: "APPROVED" is a green, finished contract, but for an
  // order it is yellow and reads "Waiting for delivery".
  const badge = isPosContractRow(row) ? posBadge(state) : contractBadge(state);
  if (!badge) return null;
  return (
    <View style={[styles.badge, {backgroundColor: badge.background}]}>
      <AppText color={badge.color} fontSize="S12">
        {badge.text.trim()}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: Space.S12,
    paddingVertical: Space.S2,
    borderRadius: Radius.R16,
  },
});
