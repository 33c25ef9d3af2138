/** The phone builds carry the font in them: app.config.ts puts it there. */
export const addFontFaces = () => {};
