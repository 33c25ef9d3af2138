/**
 * Returns the pattern, or the built-in one if the pattern is invalid or empty. An empty pattern would match every text.
 */
export function readPattern(pattern: string | undefined, builtIn: string): RegExp {
  try {
    return new RegExp(pattern || builtIn);
  } catch {
    return new RegExp(builtIn);
  }
}
