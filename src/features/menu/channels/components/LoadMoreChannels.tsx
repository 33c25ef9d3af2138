import {ActivityIndicator} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Orange} from '@/ui/tokens';
import {actionsMultiChannel} from '../operations/multiChannel';

/** Under a list of sales channels, while there are more. */
export function LoadMoreChannels({restaurantId}: {restaurantId: number}) {
  const dispatch = useAppDispatch();
  const hasMore = useAppSelector(({multiChannel}) => Boolean(multiChannel.value?.nextPage));
  const isFetching = useAppSelector(({multiChannel}) => multiChannel.isFetching);
  if (!hasMore) return null;
  if (isFetching) return <ActivityIndicator color={Orange[600]} />;
  return (
    <AppButton
      mode="text"
      size="small"
      onPress={() => void execPromise(dispatch(actionsMultiChannel.loadMoreMultiChannel(restaurantId)))}
      startIcon={<Icon name="DownArrow" width={16} height={16} color={Orange[600]} />}
      text={t('menu.seeMore')}
      textStyle={{color: Orange[600]}}
      testID="channels_more"
    />
  );
}
