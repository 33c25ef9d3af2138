import {Fragment, type ReactNode, useCallback, useRef, useState} from 'react';
import {Modal, type ModalProps} from 'react-native';

import {t} from '@/i18n/i18n';

import {useIsDialogVisible} from './useMispressGuard';

/** Counts openings. As `key`, the count gives each opening new content, even if the last one still fades out. */
function useOpenings(visible: boolean) {
  const [state, setState] = useState({visible, count: 0});
  if (state.visible !== visible) setState({visible, count: state.count + Number(visible)});
  return state.count;
}

/**
 * The layer for dialogs and sheets, over all screens. Screen readers call it by its first heading, or else its first
 * text. The Escape key presses its "Close" button, or calls `onRequestClose`.
 */
export function OverApp({visible: isOpen, onRequestClose, children, ...modal}: ModalProps) {
  const visible = useIsDialogVisible(isOpen);
  const openings = useOpenings(visible);
  const dialog = useRef<HTMLElement>(null);
  const name = modal.accessibilityLabel;
  const setUpDialog = useCallback(
    (view: unknown) => {
      dialog.current = view instanceof HTMLElement ? view : null;
      if (name || !dialog.current) return;
      const heading = dialog.current.querySelector('h1, h2, h3');
      // react-native-web gives each text `dir="auto"`.
      const firstText = dialog.current.querySelector('[dir="auto"]');
      dialog.current.setAttribute('aria-label', (heading ?? firstText)?.textContent ?? '');
    },
    [name],
  );
  const close: ModalProps['onRequestClose'] = event => {
    const button = dialog.current?.querySelector<HTMLElement>(`[aria-label="${t('common.close')}"]`);
    if (button) button.click();
    else onRequestClose?.(event);
  };
  return (
    <Modal ref={setUpDialog} transparent visible={visible} {...modal} onRequestClose={close}>
      <Fragment key={openings}>{children}</Fragment>
    </Modal>
  );
}

export const OverDialogs = ({children}: {children: ReactNode}) => children;
