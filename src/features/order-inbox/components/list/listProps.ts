export type ListProps = {
  refresh: () => void;
  /** The tab was loaded since it came up. Before that nobody may say that it is empty. */
  isKnown: boolean;
};
