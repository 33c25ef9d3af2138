import {useCallback, useEffect, useMemo} from 'react';
import {ScrollView, StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {Column, Space} from '@/ui/tokens';

import {usePosLoads} from '../../usePosLoads';
import {ContractItem} from './ContractItem';
import {type ContractRow, contractRows, isPosEntry, selectHasHardware} from './contractRows';
import {NoContract} from './NoContract';

/** Loads the contracts, and gives what loads them again. */
function useContractLoads() {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const loadPos = usePosLoads();
  const load = useCallback(() => {
    if (publicId) void execPromise(dispatch(actionsEpayment.getAllEpaymentStatus(publicId)));
  }, [dispatch, publicId]);
  useEffect(load, [load]);
  return () => {
    load();
    loadPos();
  };
}

/** Everything that the shop has signed, or is about to sign, with the platform. */
export default function Contract() {
  const refresh = useContractLoads();
  const contracts = useAppSelector(({ePayment}) => ePayment.value.gpContractLists);
  const isLoading = useAppSelector(({ePayment}) => ePayment.isFetching);
  const {isFetching, registration, status} = useAppSelector(({posSubscription}) => posSubscription);
  const hasHardware = useAppSelector(selectHasHardware);
  const rows = useMemo(() => contractRows(contracts, status, hasHardware), [contracts, status, hasHardware]);

  const open = (row: ContractRow) => {
    if (!isPosEntry(row)) navigate('contractStatus', {contract: row});
    else if (hasHardware) navigate('posSubscriptionStatus');
    else navigate('posSubscriptionDetail', {posPackage: registration});
  };
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      refreshControl={<FocusAwareRefreshControl onRefresh={refresh} refreshing={isLoading || isFetching} />}
      testID="contract_list"
    >
      {rows.map((row, index) => (
        // oxlint-disable-next-line react/no-array-index-key -- nothing else names every row
        <ContractItem key={index} index={index} item={row} onPress={open} />
      ))}
      {rows.length === 0 && <NoContract isLoading={isLoading} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {...Column.Form, flexGrow: 1, gap: Space.S12, padding: Space.S16},
});
