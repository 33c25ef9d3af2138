import {ActivityIndicator} from 'react-native';

import {useLazyLoad} from '@/base/useLazyLoad';
import {t} from '@/i18n/i18n';

import {LinkButton} from './LinkButton';
import {TryAgain} from './TryAgain';
import {Orange} from './tokens';

type Props = {
  /** Fails when they don't come. */
  load: () => Promise<unknown>;
  /** Another part of the app loads the same list: nobody may ask for more of it until then. */
  isBusy?: boolean;
  /** "See more" when left out. */
  text?: string;
  testID?: string;
};

/** Under the first entries of a short list: gets the next ones. Draw it while there are more. */
export function ShowMore({load, isBusy = false, text = t('menu.seeMore'), testID}: Props) {
  const [loadNext, hasFailed, isLoading] = useLazyLoad(load);
  if (isLoading || isBusy) return <ActivityIndicator color={Orange[600]} />;
  if (hasFailed) return <TryAgain onPress={loadNext} />;
  return <LinkButton onPress={loadNext} startIcon="DownArrow" text={text} testID={testID} />;
}
