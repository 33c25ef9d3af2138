import {actionsMenuLoading} from './actionsMenuLoading';
import {menuChanges} from './menuChanges';

/** The menu of the business being managed: its groups and items. */
export const actionsMenu = {...actionsMenuLoading, ...menuChanges};
