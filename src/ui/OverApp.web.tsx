import type {ReactNode} from 'react';
import {Modal, type ModalProps} from 'react-native';

/** A layer over everything, in which dialogs lie. */
export const OverApp = (props: ModalProps) => <Modal transparent {...props} />;

export const OverDialogs = ({children}: {children: ReactNode}) => children;
