/** Shows the system's question whether the app may track its user; only iOS has one, and asks it once. */
export type AskToTrack = () => Promise<void>;
