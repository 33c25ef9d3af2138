/** Only browsers have tabs. */
export const useTabAlert = () => {};
