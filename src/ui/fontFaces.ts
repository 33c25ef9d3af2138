/** Does nothing: phone builds contain the font, see app.config.ts. */
export const addFontFaces = () => {};
