/** The backend of `npm start`. It replaces every server that has no address in the build settings. */
export const developmentBackend = process.env.EXPO_PUBLIC_BACKEND || 'http://localhost:4400/';
