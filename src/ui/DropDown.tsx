/*
 * Shows the current choice in a box and opens a bottom sheet with the items when the box is
 * pressed. Only the open state lives here; the choice itself belongs to the parent. A press on a
 * row runs that item's `callback`, which updates the parent, and then closes the sheet. The new
 * label comes back through `value`.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

import {useToggle} from '@/base/useToggle';

import {AppIcon} from './AppIcon';
import {AppText} from './AppText';
import {ErrorText} from './ErrorText';
import {Icon} from './Icon';
import {ModalBottomSheet} from './ModalBottomSheet';
import {Radio} from './Radio';
import {TouchableOpacity} from './TouchableOpacity';
import {Frame, Gray, Red, Space} from './tokens';

/**
 * Items have no id. The label also serves to find the current choice, so two items with the same
 * label would both appear selected.
 */
type Item = {
  label: string;
  /** Called when the user chooses the item. */
  callback: () => void;
};

type Props = {
  data: Item[];
  /** The label of the current choice. An item's `callback` has to change it. */
  value?: string;
  /** Placeholder while there is no value. */
  init?: string;
  title?: string;
  /**
   * Turns the border red and appears below the box. An empty string counts as no error.
   */
  errorMessage?: string;
  disabled?: boolean;
  /**
   * Draws plain text rows instead of radio buttons. The sheet then doesn't mark the current
   * choice.
   */
  hideRadio?: boolean;
  boxStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A field that opens a sheet with choices. */
export function DropDown({
  data,
  value,
  init,
  title = '',
  errorMessage,
  disabled = false,
  hideRadio = false,
  boxStyle,
  style,
  testID,
}: Props) {
  // The same `toggle` opens and closes the sheet, so it must run exactly once for each press or
  // dismissal. A second call would undo the first.
  const [isOpen, toggle] = useToggle();
  // Builds the press handler for one row; nothing runs until the press.
  const chooseAndClose = (callback: () => void) => () => {
    // The choice is applied before the sheet closes. If `callback` throws, `toggle` isn't reached
    // and the sheet stays open.
    callback();
    toggle();
  };
  // An empty `value` counts as no choice: the box then shows `init` in grey and in a smaller or
  // larger size than a real value has.
  return (
    <View style={style}>
      <TouchableOpacity
        aria-expanded={isOpen}
        disabled={disabled}
        onPress={toggle}
        style={[styles.box, boxStyle, Boolean(errorMessage) && styles.wrong, disabled && styles.disabled]}
        testID={testID}
      >
        <View style={styles.value}>
          <AppText
            color={value ? undefined : Gray[400]}
            fontSize={value ? undefined : 'S16'}
            numberOfLines={1}
            testID={`${testID}_text`}
          >
            {value || init}
          </AppText>
        </View>
        <AppIcon icon={<Icon name="DownArrow" />} />
      </TouchableOpacity>
      <ErrorText style={styles.error}>{errorMessage}</ErrorText>
      <DropdownBottomSheet
        title={title}
        data={data}
        value={value}
        visible={isOpen}
        setVisible={toggle}
        selectItem={chooseAndClose}
        hideRadio={hideRadio}
      />
    </View>
  );
}

type SheetProps = Pick<Props, 'title' | 'data' | 'value' | 'hideRadio'> & {
  visible: boolean;
  /** Called when the user closes the sheet without a choice. */
  setVisible: () => void;
  /** Returns the press handler of a row, for the item's `callback`. */
  selectItem: (callback: () => void) => () => void;
};

const DropdownBottomSheet = ({title, data, value, visible, setVisible, selectItem, hideRadio}: SheetProps) => (
  <ModalBottomSheet visible={visible} title={title} onDismiss={setVisible} testID="dropDown_sheet">
    {data.map(({label, callback}, index) => {
      // Both kinds of row share the style and the test id, which counts from 0 in the order of
      // `data`.
      const row = {style: styles.row, testID: `dropdown_${index}`};
      return hideRadio ? (
        <TouchableOpacity key={index} {...row} onPress={selectItem(callback)}>
          <AppText color={Gray[700]} fontSize="S16" fontWeight="Medium">
            {label}
          </AppText>
        </TouchableOpacity>
      ) : (
        <Radio key={index} {...row} active={value === label} onActive={selectItem(callback)} text={label} />
      );
    })}
  </ModalBottomSheet>
);

const styles = StyleSheet.create({
  box: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    paddingHorizontal: Space.S12,
    backgroundColor: Gray.white,
  },
  wrong: {borderColor: Red[600]},
  disabled: {backgroundColor: Gray[75]},
  value: {flex: 1},
  error: {marginLeft: Space.S12},
  row: {marginTop: Space.S12, paddingBottom: Space.S12, borderBottomWidth: 1, borderBottomColor: Gray[100]},
});
