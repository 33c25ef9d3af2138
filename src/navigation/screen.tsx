import type {ComponentType} from 'react';

import {onFirstUse} from '@/ui/onFirstUse';
import {WaitingPage} from '@/ui/WaitingPage';

/** A screen of the table: its code loads when it is first shown. */
export const screen = <Props extends object>(load: () => Promise<{default: ComponentType<Props>}>) =>
  onFirstUse(load, WaitingPage);
