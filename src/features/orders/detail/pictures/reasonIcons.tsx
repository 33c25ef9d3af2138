import type {ReactNode} from 'react';
import Svg, {Circle, Path} from 'react-native-svg';

import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';

// Icons for the reasons from which staff choose before they phone a customer.

const line = {stroke: Gray[700], strokeWidth: 1.7, strokeLinecap: 'round', strokeLinejoin: 'round'} as const;

const Drawing = ({children}: {children: ReactNode}) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" aria-hidden>
    {children}
  </Svg>
);

/** A shop with a sign at its door. */
export const ShopCloseIcon = () => (
  <Drawing>
    <Path
      d="M4 9.5l1.6-5h12.8l1.6 5M4 9.5a2.6 2.6 0 0 0 5.3 0 2.6 2.6 0 0 0 5.4 0 2.6 2.6 0 0 0 5.3 0zM5.2 12.6v7.9h13.6v-7.9M12 13.4l-3.2 2.4h6.4zM8.8 15.8h6.4v2.6H8.8z"
      {...line}
    />
  </Drawing>
);

/** A person with a cross: the customer can't have a dish. */
export const OutOfStockIcon = () => (
  <Drawing>
    <Circle cx={9} cy={7.5} r={3.7} {...line} />
    <Path d="M3 20.5c0-4 2.4-6.3 6-6.3 1 0 1.9.2 2.7.5" {...line} />
    <Circle cx={17} cy={17} r={4.2} {...line} />
    <Path d="M15.5 15.5l3 3M18.5 15.5l-3 3" {...line} />
  </Drawing>
);

export const PhoneIcon = () => <Icon name="Call" color={Gray[700]} />;
