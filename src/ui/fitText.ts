/** Phones do as `adjustsFontSizeToFit` says. */
export const fitText = (_text: unknown) => undefined;
