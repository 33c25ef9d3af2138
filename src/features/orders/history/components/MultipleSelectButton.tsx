/*
 * Keeps a draft of the selection apart from the confirmed choices. Opening the sheet copies
 * `values` to `ticked`, the checkboxes change only this copy, and confirming hands it to
 * `onChange`. The confirmed choices belong to the caller, who must pass them back as `values`
 * before the button's text changes.
 */
import {useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {CheckBox} from '@/ui/CheckBox';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Gray, Space} from '@/ui/tokens';

import {FilterButton} from './FilterButton';

type Props<Choice> = {
  choices: readonly Choice[];
  /** The confirmed choices. */
  values: Choice[];
  onChange: (values: Choice[]) => void;
  renderText: (values: Choice[]) => string;
  renderItemLabel: (choice: Choice) => string;
  /**
   * Must be unique among the choices: it decides whether two are equal, and is also the React key
   * and the end of the checkbox's test ID.
   */
  extractId: (choice: Choice) => string;
  bottomSheetTitle: string;
  /** Unused. Adds a checkbox that ticks all choices. */
  selectAllEnabled?: boolean;
  disabled?: boolean;
  testID?: string;
};

/** A button that opens a sheet with checkboxes. `onChange` is only called when the user confirms the choices. */
export function MultipleSelectButton<Choice>({
  choices,
  values,
  onChange,
  renderText,
  renderItemLabel,
  extractId,
  bottomSheetTitle,
  selectAllEnabled = false,
  disabled = false,
  testID,
}: Props<Choice>) {
  const [isOpen, setIsOpen] = useState(false);
  // `values` counts here only on the first render. Later changes reach the draft through `open`.
  const [ticked, setTicked] = useState(values);
  // Compares IDs instead of objects, so a choice stays ticked even if the caller creates its
  // objects anew.
  const isTicked = (choice: Choice) => ticked.some(other => extractId(other) === extractId(choice));
  const areAllTicked = choices.every(isTicked);

  const open = () => {
    // Also discards what was ticked before an earlier dismissal, which only closes the sheet.
    setTicked(values);
    setIsOpen(true);
  };
  // A new choice goes to the end, so the draft follows the order of the presses, not that of
  // `choices`. With A and C ticked, pressing B gives A, C, B; pressing A then leaves C, B.
  const toggle = (choice: Choice) =>
    setTicked(isTicked(choice) ? ticked.filter(other => extractId(other) !== extractId(choice)) : [...ticked, choice]);
  // The draft may be empty here, so `onChange` and `renderText` must cope with an empty array.
  const confirm = () => {
    onChange(ticked);
    setIsOpen(false);
  };
  return (
    <>
      <FilterButton text={renderText(values)} disabled={disabled} onPress={open} testID={testID} />
      <ModalBottomSheet scrollsInside visible={isOpen} title={bottomSheetTitle} onDismiss={() => setIsOpen(false)}>
        <ScrollView bounces={false} style={styles.choices}>
          {selectAllEnabled && (
            <CheckBox
              active={ticked.length > 0}
              // A dash in place of the tick, if only some choices are selected.
              isSubtract={!areAllTicked}
              onActive={() => setTicked(areAllTicked ? [] : [...choices])}
              text={t('menuOption.selectAll')}
              textStyle={styles.label}
              style={styles.row}
            />
          )}
          {choices.map(choice => (
            <CheckBox
              key={extractId(choice)}
              active={isTicked(choice)}
              onActive={() => toggle(choice)}
              text={renderItemLabel(choice)}
              textStyle={styles.label}
              style={styles.row}
              testID={`${testID}_${extractId(choice)}`}
            />
          ))}
        </ScrollView>
        <View style={styles.confirm}>
          <AppButton text={t('confirm')} onPress={confirm} testID={`${testID}_confirm`} />
        </View>
      </ModalBottomSheet>
    </>
  );
}

/**
 * The choices take only the height they need, and shrink and scroll if the sheet lacks room, which
 * leaves space for the confirm button below.
 */
const styles = StyleSheet.create({
  choices: {flexGrow: 0, flexShrink: 1},
  row: {minHeight: 48, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Gray[100]},
  label: {fontSize: 16},
  confirm: {paddingTop: Space.S16},
});
