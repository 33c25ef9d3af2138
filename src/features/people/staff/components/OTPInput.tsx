import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, TextInput, View} from 'react-native';

import {convertThaiDigits} from '@/base/convertThaiDigits';
import {ErrorText} from '@/ui/ErrorText';
import {FontSize, FontWeight, Gray, Radius, Red, Space} from '@/ui/tokens';

type Props = {
  /** A code to fill in. The user can change it. */
  pin?: string;
  length?: number;
  error?: boolean;
  errorMessage?: string;
  /** Called with the code each time it is complete. */
  onSubmit?: (code: string) => void;
  /** Called after each change that leaves a box empty, and at the start if there is no complete `pin`. */
  onIncomplete?: () => void;
  /** For screen readers. Each box adds its position. */
  label?: string;
  testID?: string;
};

/** Puts a character into the box `at`. There may be fewer entries than boxes. */
function setEntry(entries: string[], at: number, character = ''): string[] {
  const changed = Array.from({length: Math.max(entries.length, at + 1)}, (_, index) => entries[index] ?? '');
  changed[at] = character;
  return changed;
}

/** Returns the entries of all boxes after the text of the box `at` has changed. */
function changeEntries(entries: string[], at: number, text: string, length: number): string[] {
  const isPastedCode = text.length >= length;
  if (isPastedCode) return text.slice(0, length).split('');
  // A second character typed into a full box goes into the next one.
  const wasBoxFull = text.length > 1;
  if (wasBoxFull) return at + 1 < length ? setEntry(entries, at + 1, text[1]) : entries;
  // On phones, a backspace first calls `onKeyPress`, which has already removed this entry.
  const isAlreadyEmpty = text === '' && at >= entries.length;
  return isAlreadyEmpty ? entries : setEntry(entries, at, text);
}

/** Returns the box to focus after the text of the box `at` has changed: the next one, or the one before if empty. */
function nextFocus(at: number, text: string, length: number): number {
  const isPastedCode = text.length >= length;
  if (isPastedCode) return length - 1;
  return text ? at + 1 : at - 1;
}

/** A row of boxes for a code, such as an employee's PIN, one character each. */
export function OTPInput({
  pin = '',
  length = 6,
  error = false,
  errorMessage,
  onSubmit,
  onIncomplete,
  label,
  testID,
}: Props) {
  const [entries, setEntries] = useState([...pin]);
  const [previousPin, setPreviousPin] = useState(pin);
  if (pin !== previousPin) {
    setPreviousPin(pin);
    if (pin) setEntries([...pin]);
  }
  const boxes = useRef<(TextInput | null)[]>([]);
  const focus = (at: number) => boxes.current[at]?.focus();

  useEffect(() => {
    if (pin) boxes.current[length - 1]?.focus();
  }, [boxes, pin, length]);

  const report = useEffectEvent((code: string) => {
    if (code.length === length) onSubmit?.(code);
    else onIncomplete?.();
  });
  useEffect(() => report(entries.join('')), [entries]);

  return (
    <View>
      <View style={styles.row}>
        {Array.from({length}, (_, at) => (
          <TextInput
            key={at}
            ref={box => {
              boxes.current[at] = box;
            }}
            aria-label={`${label ?? ''} ${at + 1}`.trim()}
            autoComplete={at === 0 ? 'one-time-code' : 'off'}
            autoFocus={at === 0 && !pin}
            inputMode="numeric"
            onChangeText={input => {
              const text = convertThaiDigits(input);
              setEntries(before => changeEntries(before, at, text, length));
              focus(nextFocus(at, text, length));
            }}
            onKeyPress={event => {
              if (event.nativeEvent.key !== 'Backspace') return;
              // Otherwise, browsers also delete the character of the box that gets the focus.
              event.preventDefault();
              // Clears this box and all after it.
              setEntries(before => before.slice(0, at));
              focus(at - 1);
            }}
            style={[styles.box, error && entries.length === length && styles.wrong]}
            testID={testID && `${testID}_${at}`}
            value={entries[at] ?? ''}
          />
        ))}
      </View>
      {error && errorMessage && (
        <ErrorText fontSize="S12" textAlign="center">
          {errorMessage}
        </ErrorText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', gap: Space.S8},
  box: {
    ...FontWeight.Regular,
    ...FontSize.S18,
    width: 44,
    height: 44,
    borderWidth: 1,
    borderColor: Gray[300],
    borderRadius: Radius.R8,
    color: Gray[850],
    textAlign: 'center',
  },
  wrong: {borderColor: Red[600]},
});
