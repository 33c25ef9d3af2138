/** On phones all code is there from the start. */
export const useCanLoadRest = () => true;
