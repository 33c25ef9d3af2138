/** In the order on the screen. */
export const passwordRules = [
  {text: 'change_password.error.minLength', isMet: (password: string) => password.length >= 8},
  {text: 'change_password.error.letter', isMet: (password: string) => /[^0-9]/.test(password)},
  {text: 'change_password.error.number', isMet: (password: string) => /[0-9]/.test(password)},
] as const;

/**
 * A password passes only if it meets each rule: "abcdefg1" passes, but "12345678" fails, as it has
 * nothing but digits.
 */
export const isStrongEnough = (password: string) => passwordRules.every(({isMet}) => isMet(password));
