/** The built-in pattern takes the place of one that can't be read, and of an empty one, which would fit everything. */
export function readPattern(pattern: string | undefined, builtIn: string): RegExp {
  try {
    return new RegExp(pattern || builtIn);
  } catch {
    return new RegExp(builtIn);
  }
}
