/**
 * Lets TypeScript accept the text file that `entry.ts` imports.
 */
declare module '*/licences.txt';
