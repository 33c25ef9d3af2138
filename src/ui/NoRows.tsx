import {type ReactNode, useDeferredValue} from 'react';

import {TryAgain} from './TryAgain';

type Props = {
  isFetching?: boolean;
  /** Where the rows have no other sign that they load. */
  spinner?: ReactNode;
  hasFailed: boolean;
  retry: () => void;
  children: ReactNode;
};

/** In the place of a list's rows: another try when they didn't come, else what says that there are none. */
export function NoRows({isFetching, spinner = null, hasFailed, retry, children}: Props) {
  // A list asks for its rows when it has been drawn once: until then nobody knows.
  const hasAsked = useDeferredValue(true, false);
  if (isFetching || !hasAsked) return spinner;
  return hasFailed ? <TryAgain onPress={retry} /> : children;
}
