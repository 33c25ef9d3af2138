/** Opens the inbox of the device's mail app. Fails if there is no mail app. */
export type OpenMailApp = () => Promise<void>;
