/** The error of menu operations if nobody is signed in. */
export const missingUserMessage = 'User id not found';
