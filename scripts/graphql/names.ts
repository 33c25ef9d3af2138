/** Converts a name to PascalCase. Abbreviations count as words: getRTPBarcode becomes GetRtpBarcode. */
export const pascalCase = (name: string) =>
  name
    .split(/_|(?<=[a-z\d])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/)
    .map(word => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join('');
