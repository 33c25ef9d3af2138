/** The servers of `npm start`, which stand in for whatever a deployment doesn't name. */
export const developmentBackend = process.env.EXPO_PUBLIC_BACKEND || 'http://localhost:4400/';
