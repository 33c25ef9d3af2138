import {notBuiltComponent} from '@/base/notBuilt';

/** The developers' button, which floats over the app. */
export const LogRequestButton = notBuiltComponent('LogRequestButton');
