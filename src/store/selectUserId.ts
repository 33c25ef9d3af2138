import type {RootState} from './types';

/** Returns the id of the signed-in user. Some sign-ins don't return the id: then it comes with the user's settings. */
export const selectUserId = ({apiToken, userSettings}: RootState) => apiToken.userId ?? userSettings.value?.id;
