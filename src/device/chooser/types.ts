export type Choice = {title: string; options: readonly string[]; cancel: string};

/** The system's list of a few things to choose from. Gives the chosen one's place, or nothing when the user closed it. */
export type Choose = (choice: Choice) => Promise<number | undefined>;
