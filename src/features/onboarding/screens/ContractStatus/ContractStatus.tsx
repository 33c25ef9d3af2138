/*
 * Receives the whole contract as a route parameter and loads nothing itself, so it shows the state
 * from the moment the row was pressed. `contractSteps` decides which steps exist and which are
 * reached; this screen adds texts and a date.
 */
import {StyleSheet} from 'react-native';
import type {Screen} from '@/base/screen';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {GpContractFieldFragment} from '@/services/graphql/types.generated';
import {AppText} from '@/ui/AppText';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {Steps} from '../../components/Steps';
import {contractSteps} from './contractSteps';

/** Shows the steps of a contract up to its approval. */
const ContractStatus: Screen<{contract?: GpContractFieldFragment} | undefined> = ({route: {params}}) => {
  const contract = params?.contract;
  // Opened without a contract, the screen has nothing to show and leaves. The hook has to stand
  // before the early return, since hooks must run in the same order at each render.
  useLeaveUnless(Boolean(contract));
  if (!contract) return null;

  // Only the first step, the draft, has a date.
  const steps = contractSteps(contract.state ?? '').map(({step, isReached}, index) => ({
    key: step,
    text: t(`contract.contractStatus.${step}`),
    isReached,
    date: index === 0 ? formatDate(contract.contract_submission_time, 'DD/MM/YY') : undefined,
  }));
  return (
    <ScrollView contentContainerStyle={styles.page} style={styles.screen} testID="contract_status">
      <AppText fontSize="S18" fontWeight="Bold" role="heading">
        {contract.title}
      </AppText>
      <Steps steps={steps} />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S8, padding: Space.S16},
});

export default ContractStatus;
