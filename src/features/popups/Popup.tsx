import {notBuiltComponent} from '@/base/notBuilt';

/** Shows the popups of the queue, one after the other. */
export const Popup = notBuiltComponent('Popup');
