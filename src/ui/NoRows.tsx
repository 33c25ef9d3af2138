import type {ReactNode} from 'react';

import {TryAgain} from './TryAgain';

type Props = {isFetching?: boolean; hasFailed: boolean; retry: () => void; children: ReactNode};

/** In the place of a list's rows: nothing while they load, another try when they didn't come, else what says that there are none. */
export function NoRows({isFetching, hasFailed, retry, children}: Props) {
  if (isFetching) return null;
  return hasFailed ? <TryAgain onPress={retry} /> : children;
}
