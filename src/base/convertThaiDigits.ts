/** The text with 1 for ๑: servers and checks know no Thai digits, which some keyboards write. */
export const convertThaiDigits = (text: string) =>
  text.replace(/[๐-๙]/g, digit => String(digit.charCodeAt(0) - 0x0e50));
