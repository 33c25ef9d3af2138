import {getRefactorShowErrorPopupLogicEnabled} from '@/config/flags';

import type {RootState} from './types';

/**
 * The signed-in user's id; none before the session, or with the flag off before the user's settings, are there.
 * A plain look-up: remembering the answer by state would miss the flag's change.
 */
export const selectUserId = (state: RootState) =>
  getRefactorShowErrorPopupLogicEnabled() ? state.apiToken.userId : state.userSettings.value?.id;
