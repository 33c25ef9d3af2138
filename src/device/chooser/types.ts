export type ListDialog = {title: string; options: readonly string[]; cancel: string};

/** Shows the system's list of options. Returns the chosen index; undefined if the user closed the list. */
export type Choose = (dialog: ListDialog) => Promise<number | undefined>;
