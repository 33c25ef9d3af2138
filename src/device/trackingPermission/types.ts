/** Lets iOS ask whether the app may track the user. iOS asks only once; other systems don't ask. */
export type AskToTrack = () => Promise<void>;
