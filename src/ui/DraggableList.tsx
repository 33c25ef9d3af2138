import {lazyComponent} from './lazyComponent';
import {WaitingPage} from './WaitingPage';

/**
 * A list that is put in order by dragging. Its code is large: take it from here only, or browsers load it at the start.
 */
export const DraggableList = lazyComponent(
  () => import('./DraggableRows'),
  WaitingPage,
) as typeof import('./DraggableRows').default;
