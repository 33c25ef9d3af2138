/**
 * Gives the compiler types for the functions that the Android timers call on this package.
 */
declare module 'react-native-background-timer' {
  const timer: {
    setTimeout(run: () => void, milliseconds: number): number;
    clearTimeout(id: number): void;
    setInterval(run: () => void, milliseconds: number): number;
    clearInterval(id: number): void;
    start(): void;
    stop(): void;
  };
  export default timer;
}
