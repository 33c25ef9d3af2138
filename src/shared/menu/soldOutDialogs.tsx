/*
 * Shows a dialog in which staff choose until when something is sold out. One shared dialog draws a
 * button for each entry it gets, and hands the status of the pressed button to the caller. The two
 * exported wrappers differ in their texts, test ids and callback names, and pass the other props
 * on. No state is kept here, and a choice doesn't close the dialog: the caller controls that
 * through `isVisible`.
 */
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import type {TextPath} from '@/i18n/paths';
import {useIsMart} from '@/store/mart';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

/** `SOLD_OUT_TODAY` ends by itself tomorrow, `SUSPENDED` when staff switch the item on. */
export type SoldOutStatus = 'SOLD_OUT_TODAY' | 'SUSPENDED';

/**
 * `title` and `description` are translation paths, which `t` resolves at render. `status` is also
 * the React key, so a list must not have the same status twice.
 */
type StatusButton = {status: SoldOutStatus; title: TextPath; description: TextPath; testID: string};

/** Asks staff until when an item, or a choice such as "Large", is sold out. */
const SoldOutDialog = ({
  isVisible,
  onDismiss,
  onSelect,
  buttons,
}: {
  isVisible: boolean;
  /**
   * Runs on a press outside the dialog or on the back button, without a status. A choice calls
   * only `onSelect`.
   */
  onDismiss: () => void;
  onSelect: (status: SoldOutStatus) => void;
  buttons: StatusButton[];
}) => (
  <AppModal isVisible={isVisible} onBackdropPress={onDismiss} onBackButtonPress={onDismiss}>
    {buttons.map(({status, title, description, testID}, index) => (
      <TouchableOpacity
        key={status}
        onPress={() => onSelect(status)}
        style={[styles.button, index > 0 && styles.withLine]}
        testID={testID}
      >
        <AppText fontWeight="Bold" fontSize="S16">
          {t(title)}
        </AppText>
        <AppText color={Gray[550]}>{t(description)}</AppText>
      </TouchableOpacity>
    ))}
  </AppModal>
);

type MenuProps = {
  isVisible: boolean;
  onDismiss: () => void;
  onSelectMenuStatus: (status: SoldOutStatus) => void;
  /** Prefix of the buttons' test ids. */
  testID?: string;
};

/** Asks until when an item is sold out. */
export function SelectOutOfStockMenuStatusModal({onSelectMenuStatus, testID = 'manageMenu', ...dialog}: MenuProps) {
  const isMart = useIsMart();
  // Built at each render, because the texts depend on `isMart` and the ids on the prefix. The
  // default prefix gives `manageMenu_soldOut` and `manageMenu_suspended`.
  const buttons: StatusButton[] = [
    {
      status: 'SOLD_OUT_TODAY',
      title: 'menu.status.SOLD_OUT_TODAY',
      description: 'menu.status.SOLD_OUT_TODAY_description',
      testID: `${testID}_soldOut`,
    },
    {
      status: 'SUSPENDED',
      title: 'menu.status.SUSPENDED',
      description: isMart ? 'martMenu.status.SUSPENDED_description' : 'menu.status.SUSPENDED_description',
      testID: `${testID}_suspended`,
    },
  ];
  return <SoldOutDialog {...dialog} onSelect={onSelectMenuStatus} buttons={buttons} />;
}

type OptionProps = {
  isVisible: boolean;
  onDismiss: () => void;
  onSelectOptionStatus: (status: SoldOutStatus) => void;
};

/**
 * These entries depend on no props or hooks, so one constant list serves all renders.
 */
const optionButtons: StatusButton[] = [
  {
    status: 'SOLD_OUT_TODAY',
    title: 'menu.toggleOption.soldOut.title',
    description: 'menu.toggleOption.soldOut.description',
    testID: 'optionStatus_soldOut',
  },
  {
    status: 'SUSPENDED',
    title: 'menu.toggleOption.suspended.title',
    description: 'menu.toggleOption.suspended.description',
    testID: 'optionStatus_suspended',
  },
];

/** Asks until when a choice of an option is sold out. */
export const SelectOutOfStockOptionStatusModal = ({onSelectOptionStatus, ...dialog}: OptionProps) => (
  <SoldOutDialog {...dialog} onSelect={onSelectOptionStatus} buttons={optionButtons} />
);

const styles = StyleSheet.create({
  button: {gap: Space.S4, padding: Space.S16},
  withLine: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Gray[150]},
});
