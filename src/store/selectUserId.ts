import type {RootState} from './types';

/** The signed-in user's id. Not every answer of a sign-in names the user: then it is there with their settings. */
export const selectUserId = ({apiToken, userSettings}: RootState) => apiToken.userId ?? userSettings.value?.id;
