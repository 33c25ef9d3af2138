/** Replaces Thai digits, which some keyboards write, by those that servers and checks accept: ๑ by 1. */
export const convertThaiDigits = (text: string) =>
  text.replace(/[๐-๙]/g, digit => String(digit.charCodeAt(0) - 0x0e50));
