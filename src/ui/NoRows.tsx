import {type ReactNode, useDeferredValue} from 'react';

import {TryAgain} from './TryAgain';
import {Waiting} from './WaitingPage';

type Props = {
  isFetching?: boolean;
  hasFailed: boolean;
  retry: () => void;
  children: ReactNode;
};

/**
 * In place of missing rows: a spinner while they load, a retry button after a failure, else `children`, such as "No
 * orders".
 */
export function NoRows({isFetching, hasFailed, retry, children}: Props) {
  // A list begins to load only after its first drawing. Until then, nobody knows whether it is empty.
  const isFirstDrawing = useDeferredValue(false, true);
  if (isFetching || isFirstDrawing) return <Waiting />;
  return hasFailed ? <TryAgain onPress={retry} /> : children;
}
