/** Opens the inbox of the device's mail app. Fails where there is none. */
export type OpenMailApp = () => Promise<void>;
