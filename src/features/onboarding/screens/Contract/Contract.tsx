/*
 * Combines two sources into one list: the contracts and the status history of the order for a
 * point-of-sale system. Both are loaded by `useContractLoads` and read back from the store, where
 * `contractRows` merges them. Pulling down and the retry of the empty list share one `refresh`,
 * which repeats both loads.
 */
import {useMemo} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Space} from '@/ui/tokens';
import {useVisitKey} from '@/ui/useVisitKey';

import {useLoadPosSubscription} from '../../useLoadPosSubscription';
import {ContractItem} from './ContractItem';
import {type ContractRow, contractRows, isPosContractRow, selectHasOrderedHardware} from './contractRows';
import {NoContract} from './NoContract';

/** Loads the contracts at each visit. Returns a function to load them again, and whether a request has failed. */
function useContractLoads() {
  const dispatch = useAppDispatch();
  const publicId = useShopIfManaged()?.businessInformation.publicId;
  const [loadPos, hasPosFailed] = useLoadPosSubscription(publicId);
  // The visit key is a dependency so that a new visit loads again even if the shop is the same.
  // Without a public id there is nothing to ask for, and the load ends without a request.
  const [load, haveContractsFailed] = useLoad(async () => {
    if (publicId) await dispatch(actionsEpayment.getAllEpaymentStatus(publicId));
  }, [publicId, useVisitKey()]);
  const refresh = () => Promise.all([load(), loadPos()]);
  return [refresh, haveContractsFailed || hasPosFailed] as const;
}

/** Lists the shop's contracts with the platform, also those that aren't signed yet. */
export default function Contract() {
  const [refresh, hasFailed] = useContractLoads();
  const contracts = useAppSelector(({ePayment}) => ePayment.value.gpContractLists);
  const {isFetching, registration, status: posHistory} = useAppSelector(({posSubscription}) => posSubscription);
  // Either request still running counts as loading, which keeps the empty list from being judged
  // on half of the data.
  const isLoading = useAppSelector(({ePayment}) => ePayment.isFetching) || isFetching;
  const hasHardware = useAppSelector(selectHasOrderedHardware);
  const rows = useMemo(() => contractRows(contracts, posHistory, hasHardware), [contracts, posHistory, hasHardware]);

  const openRow = (row: ContractRow) => {
    // Orders are sorted out first, because the status screen needs a real contract. An order with
    // hardware has delivery steps to show; one for software only goes straight to its details.
    if (!isPosContractRow(row)) navigate('contractStatus', {contract: row});
    else if (hasHardware) navigate('posSubscriptionStatus');
    else navigate('posSubscriptionDetail', {posPackage: registration});
  };
  // A failure shows only while there are no rows. Rows from an earlier load stay visible if a
  // later one fails.
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      refreshControl={<FocusAwareRefreshControl onRefresh={refresh} />}
      testID="contract_list"
    >
      {rows.map((row, index) => (
        // Not every row has an id.
        <ContractItem key={index} index={index} item={row} onPress={openRow} />
      ))}
      {rows.length === 0 && (
        <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={refresh}>
          <NoContract />
        </NoRows>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {...Column.Form, flexGrow: 1, gap: Space.S12, padding: Space.S16},
});
