import type {ReactNode} from 'react';
import {Modal} from 'react-native';

type Props = {title?: string; onBackButtonPress: () => void; children: ReactNode};

/** A layer over everything, dialogs included. */
export const OverApp = ({title, onBackButtonPress, children}: Props) => (
  <Modal transparent accessibilityLabel={title} onRequestClose={onBackButtonPress}>
    {children}
  </Modal>
);
