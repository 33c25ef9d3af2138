import {ActivityIndicator} from 'react-native';

import {useLazyLoad} from '@/base/useLazyLoad';
import {t} from '@/i18n/i18n';

import {LinkButton} from './LinkButton';
import {TryAgain} from './TryAgain';
import {Orange} from './tokens';

type Props = {
  /** Must reject if the entries don't come. */
  load: () => Promise<unknown>;
  /** True while another part of the app loads the same list: a press would do nothing. */
  isBusy?: boolean;
  /** "See more" when left out. */
  text?: string;
  testID?: string;
};

/** "See more" under a short list: loads the next entries. Only for lists that have more. */
export function ShowMore({load, isBusy = false, text = t('menu.seeMore'), testID}: Props) {
  const [loadNext, hasFailed, isLoading] = useLazyLoad(load);
  if (isLoading || isBusy) return <ActivityIndicator color={Orange[600]} />;
  if (hasFailed) return <TryAgain onPress={loadNext} />;
  return <LinkButton onPress={loadNext} startIcon="DownArrow" text={text} testID={testID} />;
}
