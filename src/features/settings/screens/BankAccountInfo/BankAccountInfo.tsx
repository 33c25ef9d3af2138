/*
 * Shows the shop's bank account and, if there is one, its GP contract. Two separate requests fill
 * the store, one with the billing information and one with the contracts, and the selectors read
 * the results from there. Only missing billing information can replace the whole page with the
 * waiting page. If the contracts fail to load, the account stays visible above a line that tries
 * again.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {openContract} from '@/shared/finance/openContract';
import {actionsBillingInfo} from '@/shared/finance/operations/billingInfo';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {useAppSelector} from '@/store/hooks';
import {useLoadEachVisit} from '@/store/useEnsureLoaded';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';

/** Also sends the press on "View contract" as "impress". */
const track = (category: string, label: string) =>
  customTrackEvent({ec: category, ea: EVENT_ACTION.impress, el: label});

/** The bank account to which the platform pays the shop's e-payments, and the GP contract. */
export default function BankAccountInfo() {
  const billing = useAppSelector(({billingInfo}) => billingInfo.value);
  const contracts = useAppSelector(({ePayment}) => ePayment.value.gpContractLists);
  const account = billing?.bankAccount;
  const isBillingLoaded = billing !== undefined;
  // An empty list counts as loaded; only `undefined` means that no contracts have arrived.
  const areContractsLoaded = contracts !== undefined;
  const [load, hasFailed, isLoading] = useLoadEachVisit(isBillingLoaded, ({id}) =>
    actionsBillingInfo.getBillingInfo(id),
  );
  const [loadContracts, haveContractsFailed] = useLoadEachVisit(
    areContractsLoaded,
    ({businessInformation: {publicId}}) => actionsEpayment.getAllEpaymentStatus(publicId),
  );
  // Takes the first contract of this type. The result is `undefined` both before the list arrives
  // and when it has no such contract, and the section is then left out.
  const contract = contracts?.find(({type}) => type === 'gp-contract');
  // The event is sent before the contract opens, so a press is counted even if opening fails.
  // `isOpening` disables the button meanwhile.
  const [viewContract, isOpening] = useOneAtATime(async () => {
    track('viewContract', 'viewGpContract');
    if (contract) await openContract(contract);
  });
  // The empty dependency list sends this once per mount, not again when the data arrives.
  useEffect(() => track('ePaymentAccount', 'gpBankAccount'), []);

  // Billing information that is already in the store stays on the page during a reload and after a
  // failed one, since `!billing` is false then. This return has to stay below the hooks, because
  // React needs the same hooks in each render.
  if (!billing && (isLoading || hasFailed)) return <WaitingPage hasFailed={hasFailed} retry={load} />;
  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        <Fact label={t('e_payment.bankAccount.accountName')} value={account?.name} />
        <Fact label={t('e_payment.bankAccount.bank')} value={account?.bankName} />
        <Fact label={t('e_payment.bankAccount.branch')} value={account?.branch} />
        <Fact label={t('e_payment.bankAccount.number')} value={account?.accountNumber} />
        {haveContractsFailed && <TryAgainLine onPress={loadContracts} />}
        {contract && (
          <View style={styles.contract}>
            <Fact label={t('e_payment.bankAccount.applicationNo')} value={contract.contract_number} />
            <AppButton
              disabled={isOpening}
              mode="secondary"
              onPress={viewContract}
              testID="bankAccountInfo_contract"
              text={t('e_payment.bankAccount.viewContract')}
            />
          </View>
        )}
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/**
 * `||` also replaces an empty text, so a branch stored as '' is shown as '-', like a missing one.
 */
const Fact = ({label, value}: {label: string; value?: string | null}) => (
  <View>
    <AppText color={Gray[550]}>{label}</AppText>
    <AppText fontSize="S16">{value || '-'}</AppText>
  </View>
);

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S16, padding: Space.S16},
  contract: {gap: Space.S16, paddingTop: Space.S16, borderTopWidth: 1, borderTopColor: Gray[100]},
});
