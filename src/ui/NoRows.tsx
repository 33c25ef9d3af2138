import {type ReactNode, useDeferredValue} from 'react';

import {TryAgain} from './TryAgain';
import {Waiting} from './WaitingPage';

type Props = {
  isFetching?: boolean;
  hasFailed: boolean;
  retry: () => void;
  children: ReactNode;
};

/** In the place of a list's rows: the sign that they load, another try when they didn't come, or that there are none. */
export function NoRows({isFetching, hasFailed, retry, children}: Props) {
  // A list asks for its rows when it has been drawn once: until then nobody knows.
  const hasAsked = useDeferredValue(true, false);
  if (isFetching || !hasAsked) return <Waiting />;
  return hasFailed ? <TryAgain onPress={retry} /> : children;
}
