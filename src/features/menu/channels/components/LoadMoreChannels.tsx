/*
 * Shows nothing without a next page, a spinner while channels load, and otherwise a button that
 * requests the next page.
 */
import {ActivityIndicator} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {LinkButton} from '@/ui/LinkButton';
import {Orange} from '@/ui/tokens';
import {actionsMultiChannel} from '../operations/multiChannel';

/** Under a list of sales channels, while there are more. */
export function LoadMoreChannels({restaurantId}: {restaurantId: number}) {
  const dispatch = useAppDispatch();
  const hasMore = useAppSelector(({multiChannel}) => Boolean(multiChannel.value?.nextPage));
  const isFetching = useAppSelector(({multiChannel}) => multiChannel.isFetching);
  // Checked first: during the very first load no next page is known, so no spinner appears here.
  if (!hasMore) return null;
  // Takes the button's place, so that it can't be pressed again during a request.
  if (isFetching) return <ActivityIndicator color={Orange[600]} />;
  return (
    <LinkButton
      onPress={() => fireAndForget(dispatch(actionsMultiChannel.loadMoreMultiChannel(restaurantId)))}
      startIcon="DownArrow"
      text={t('menu.seeMore')}
      testID="channels_more"
    />
  );
}
