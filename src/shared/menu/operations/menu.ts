import {menuChanges} from './menuChanges';
import {menuLoading} from './menuLoading';

/** The menu of the business being managed: its groups and items. */
export const actionsMenu = {...menuLoading, ...menuChanges};
