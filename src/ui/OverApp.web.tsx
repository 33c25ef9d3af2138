import {Fragment, type ReactNode, useCallback, useRef, useState} from 'react';
import {Modal, type ModalProps} from 'react-native';

import {t} from '@/i18n/i18n';

import {useIsDialogVisible} from './openDialogs';

/** Counts openings. As `key`, the count gives each opening new content, even if the last one still fades out. */
function useOpenings(visible: boolean) {
  const [state, setState] = useState({visible, count: 0});
  if (state.visible !== visible) setState({visible, count: state.count + Number(visible)});
  return state.count;
}

/** Names a dialog for screen readers: by its first heading, or else its first text. */
function nameDialog(dialog: HTMLElement) {
  const heading = dialog.querySelector('h1, h2, h3');
  // react-native-web gives each text `dir="auto"`.
  const firstText = dialog.querySelector('[dir="auto"]');
  dialog.setAttribute('aria-label', (heading ?? firstText)?.textContent ?? '');
}

/**
 * The layer for dialogs and sheets, over all screens. Screen readers call it by its first heading, or else its first
 * text. The Escape key presses its "Close" button, or calls `onRequestClose`.
 */
export function OverApp({visible: isOpen, onRequestClose, children, ...modal}: ModalProps) {
  const visible = useIsDialogVisible(isOpen);
  const openings = useOpenings(visible);
  const dialog = useRef<HTMLElement>(null);
  const givenName = modal.accessibilityLabel;
  const setDialog = useCallback(
    (view: unknown) => {
      dialog.current = view instanceof HTMLElement ? view : null;
      if (dialog.current && !givenName) nameDialog(dialog.current);
    },
    [givenName],
  );
  const close: ModalProps['onRequestClose'] = event => {
    const closeButton = dialog.current?.querySelector<HTMLElement>(`[aria-label="${t('common.close')}"]`);
    if (closeButton) closeButton.click();
    else onRequestClose?.(event);
  };
  return (
    <Modal ref={setDialog} transparent visible={visible} {...modal} onRequestClose={close}>
      <Fragment key={openings}>{children}</Fragment>
    </Modal>
  );
}

export const OverDialogs = ({children}: {children: ReactNode}) => children;
