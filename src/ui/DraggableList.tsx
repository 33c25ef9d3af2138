import {lazyComponent} from './lazyComponent';
import {WaitingPage} from './WaitingPage';

/**
 * A list that the user reorders by dragging. Never import `DraggableRows` directly: browsers would load its large
 * packages at the start.
 */
export const DraggableList = lazyComponent(
  () => import('./DraggableRows'),
  WaitingPage,
) as typeof import('./DraggableRows').default;
