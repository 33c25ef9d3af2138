/** Does nothing: phones shrink a text by `adjustsFontSizeToFit`. */
export const fitText = (_text: unknown) => undefined;
