import {notBuiltComponent} from '@/base/notBuilt';

/** Points a newcomer to the orders. */
export const FirstTimeToolTip = notBuiltComponent<{title: string}>('FirstTimeToolTip');
