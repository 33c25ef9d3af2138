/** The store has every version that the platform tells of. */
export const hasNewRelease = async () => true;

/** Only a page can bring its new release by itself. */
export const beginAnewOnce = () => {};
