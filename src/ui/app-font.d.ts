/**
 * The URL of a font file, such as `app-font/Bold`. metro.config.js resolves it to the font that assets/font.json names.
 */
declare module 'app-font/*' {
  const source: string;
  export default source;
}
