import {actionsMenuLoading} from './actionsMenuLoading';
import {menuChanges} from './menuChanges';

export const actionsMenu = {...actionsMenuLoading, ...menuChanges};
