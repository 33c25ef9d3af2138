import type {RootState} from './types';

/** Some logins don't return the id: then it comes with the user's settings. */
export const selectUserId = ({apiToken, userSettings}: RootState) => apiToken.userId ?? userSettings.value?.id;
