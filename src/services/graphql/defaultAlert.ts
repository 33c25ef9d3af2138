import {getRefactorShowErrorPopupLogicEnabled} from '@/config/flags';

/** The option of a call whose failure is told at once, unless the flag leaves that to `execAsyncAction`. */
export const defaultAlert = () => ({showDefaultAlert: !getRefactorShowErrorPopupLogicEnabled()});
