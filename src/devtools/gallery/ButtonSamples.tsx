/*
 * Draws the app's buttons, badges, link rows and zigzag lines side by side, so that their variants
 * can be compared by eye. Two grids cross the same modes and sizes, first in the default look and
 * then in the "brand" look, where each row ends with a button that has only an icon. Single
 * samples for special cases stand between and after the grids. Nothing here has state, and the
 * press handlers that are passed do nothing.
 */
import {AppButton} from '@/ui/AppButton';
import {Badge} from '@/ui/Badge';
import {ButtonBar} from '@/ui/ButtonBar';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {CloseButton} from '@/ui/CloseButton';
import {Icon} from '@/ui/Icon';
import {LinkButton} from '@/ui/LinkButton';
import {LinkRow} from '@/ui/LinkRow';
import {RightArrow} from '@/ui/RightArrow';
import {Gray, Green} from '@/ui/tokens';
import {ZigzagLines} from '@/ui/ZigzagLines';

import {Row} from './Section';

/**
 * `as const` keeps the literal types, so TypeScript can check each name against the props of
 * `AppButton`. A mode added here appears in both grids.
 */
const modes = ['primary', 'secondary', 'flat', 'text'] as const;
/**
 * One row for each size: with four modes, a grid has 3 × 4 = 12 text buttons.
 */
const sizes = ['small', 'medium', 'large'] as const;

/** The Thai texts have marks above and below the letters, to check that none is cut off. */
export const ButtonSamples = () => (
  <>
    {sizes.map(size => (
      <Row key={size}>
        {modes.map(mode => (
          <AppButton key={mode} mode={mode} size={size} text={`ยืนยันที่อยู่ ${mode}`} />
        ))}
      </Row>
    ))}
    <Row>
      <AppButton />
      <AppButton disabled text="Disabled" />
      <AppButton
        endIcon={<RightArrow color={Gray.white} />}
        startIcon={<Icon name="Add" width={24} height={24} color={Gray.white} />}
        text="Icons"
      />
      <AppButton text="A label that is much too long for the narrow button" width={160} />
      <LinkButton startIcon="Add" text="Link" />
      <CloseButton onPress={() => {}} />
    </Row>
    <LinkRow icon={<Icon name="Store" color={Gray[500]} />} onPress={() => {}} text="ที่อยู่ ญี่ปุ่น" />
    <ButtonGroup />
    <ButtonBar text="At the foot of a page" />
    {sizes.map(size => (
      <Row key={size}>
        {modes.map(mode => (
          <AppButton key={mode} look="brand" mode={mode} size={size} text={`กุ้งปู่ ${mode}`} />
        ))}
        <AppButton
          accessibilityLabel="Close"
          icon={<Icon name="Close" width={18} height={18} color={Gray[700]} />}
          mode="flat"
          size={size}
        />
      </Row>
    ))}
    <Row>
      <Badge text="ใหม่ กั้น" />
      <Badge size="small" text="ใหม่ กั้น" />
      <Badge backgroundColor={Green[100]} isNumber text="12" textColor={Green[700]} />
      <Badge isNumber size="small" text="3" />
      <Badge
        onPress={() => {}}
        startIcon={<Icon name="Star" width={14} height={14} color={Gray[700]} />}
        text="Pressable"
      />
      <Badge look="old" text="ใหม่ กั้น" />
      <Badge look="old" size="small" text="ใหม่ กั้น" />
    </Row>
    <ZigzagLines width={300} />
    <ZigzagLines position="bottom" width={300} />
  </>
);
