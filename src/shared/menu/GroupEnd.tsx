import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {ActivityIndicator, StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TryAgain} from '@/ui/TryAgain';
import {Gray, Orange, Space} from '@/ui/tokens';

import {actionsMenu} from './operations/menu';
import type {MenuGroup} from './state/menu';

type Props = {businessId: number | undefined; group: MenuGroup; text?: string};

/** The last row of an open group. Loads the next page as soon as it is rendered. */
export function GroupEnd({businessId, group, text}: Props) {
  const {isFetching, hasFailed, isFirstPageMissing, load} = useNextItemPage(businessId, group);
  if (isFetching) return <ActivityIndicator color={Orange[600]} style={styles.end} />;
  if (hasFailed) return <TryAgain onPress={load} />;
  if (isFirstPageMissing) return null;
  return (
    <AppText color={Gray[500]} textAlign="center" style={styles.end}>
      {text}
    </AppText>
  );
}

/** Loads the next page of a group, but each page only once. After a failure, call `load` to try again. */
function useNextItemPage(businessId: number | undefined, group: MenuGroup) {
  const dispatch = useAppDispatch();
  const {isFetching, next} =
    useAppSelector(({menu}) => menu.nextMenuItems.find(({groupId}) => groupId === group.id)) ?? {};
  const isFirstPageMissing = group.menuGids.length === 0 && group.numberOfItems > 0;
  /** The page to load next, by its token. Undefined if all items are loaded. */
  const missingPage = next ?? (isFirstPageMissing ? 'first page' : undefined);
  /** The last page that was requested without a press on "Try again". */
  const requestedPage = useRef<string>(undefined);
  /** The last page whose request has ended. If this page is still missing, its request has failed. */
  const [endedPage, setEndedPage] = useState<string>();
  if (endedPage && endedPage !== missingPage) setEndedPage(undefined);
  const hasFailed = missingPage !== undefined && endedPage === missingPage;

  const load = () => {
    if (businessId === undefined) return;
    const loadPage = isFirstPageMissing ? actionsMenu.getMenuItemByGroupId : actionsMenu.loadmoreMenuItem;
    void execPromise(dispatch(loadPage(businessId, group.id))).then(() => setEndedPage(missingPage));
  };
  const loadNow = useEffectEvent(load);
  useEffect(() => {
    if (businessId === undefined || isFetching || requestedPage.current === missingPage) return;
    requestedPage.current = missingPage;
    if (missingPage) loadNow();
  }, [businessId, isFetching, missingPage]);

  return {isFetching, hasFailed, isFirstPageMissing, load};
}

const styles = StyleSheet.create({end: {padding: Space.S16}});
