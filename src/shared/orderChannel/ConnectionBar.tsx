import {useState} from 'react';

import {InternetConnectionModal} from './InternetConnectionModal';
import {InternetConnectionStatus} from './InternetConnectionStatus';

/** A bar that appears while the order channel is disconnected, with a link to instructions. */
export function ConnectionBar({isConnected}: {isConnected: boolean}) {
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  return (
    <>
      <InternetConnectionStatus isConnected={isConnected} onPress={() => setIsHelpOpen(true)} />
      <InternetConnectionModal visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </>
  );
}
