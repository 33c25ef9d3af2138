/*
 * Draws one row of the list for either kind, a contract or an order for a point-of-sale system.
 * The state is worked out once and decides whether rejection reasons appear and what the button
 * offers. The button sits beside the touchable area, not in it, so pressing it doesn't also open
 * the row.
 */
import {StyleSheet, View} from 'react-native';

import {REJECT_REASON} from '@/base/constants/businesses';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {REJECT} from '@/shared/finance/contractStates';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Red, Space} from '@/ui/tokens';

import {ContractButton} from './ContractButton';
import {type ContractRow, type GpContract, getContractState, isPosContractRow} from './contractRows';
import {PosContractButton} from './PosContractButton';
import {StateBadge} from './StateBadge';

type Props = {item: ContractRow; index: number; onPress: (item: ContractRow) => void};

/** Lists the documents that the platform has rejected, and why. */
function Reasons({reject_reasons: reasons}: GpContract) {
  // Keeps the order of `REJECT_REASON` and drops names with an empty or absent reason. Numbering
  // starts after this filter, so if only the third name has a reason, it is shown as 1.
  const rejected = REJECT_REASON.filter(name => reasons?.[name]);
  return (
    <View>
      <AppText color={Red[600]}>{t('contract.rejectTitle')}</AppText>
      {rejected.map((name, index) => (
        <AppText key={name} color={Red[600]}>
          {`${index + 1}. ${t(`contract.reject_reason.${name}`)} - ${reasons?.[name]}`}
        </AppText>
      ))}
    </View>
  );
}

/** A contract with its state, and a button for the next step. */
export function ContractItem({item, index, onPress}: Props) {
  // A missing state becomes an empty string here, so the checks below need no null case.
  const state = getContractState(item);
  return (
    <View style={styles.row}>
      <TouchableOpacity onPress={() => onPress(item)} style={styles.texts} testID={`contract_${index}`}>
        <AppText fontSize="S16" fontWeight="Bold">
          {item.title}
        </AppText>
        <AppText color={Gray[550]}>{formatDate(item.contract_submission_time, 'DD/MM/YY')}</AppText>
        <StateBadge row={item} />
        {!isPosContractRow(item) && REJECT.includes(state) && <Reasons {...item} />}
      </TouchableOpacity>
      {isPosContractRow(item) ? <PosContractButton state={state} /> : <ContractButton item={item} state={state} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {...Frame, gap: Space.S12, padding: Space.S16, backgroundColor: Gray.white},
  texts: {gap: Space.S8},
});
