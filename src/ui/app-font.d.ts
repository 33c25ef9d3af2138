/** The address of a face of the app's font; metro.config.js finds the file that assets/font.json names. */
declare module 'app-font/*' {
  const source: string;
  export default source;
}
