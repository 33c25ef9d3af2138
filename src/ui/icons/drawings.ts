/*
 * Holds the app's icons as data, on a grid of 24 by 24 unless an entry has its own `viewBox`. An
 * entry is either a list of layers or a `Drawing`, which adds a size or colours. Small helpers
 * build the layers: `solid` and `area` fill outlines, `line` gives a stroke its colour and width,
 * and a plain string leaves both to the icon. Outlines that several icons share are constants
 * above the table, so a change to one alters each icon that uses it. Path pieces are joined as
 * text, so each has to begin with an absolute `M`.
 */
import {Blue, FETCHO_BLUE, Gray, Green, Orange, Red, Yellow} from '../tokens';
import {box, circle} from './shapes';

/** A string is path data, drawn as a line in the icon's colour. */
export type Layer = string | {d: string; fill?: string; stroke?: string; strokeWidth?: number};

/**
 * The long form of an entry, for icons whose size, grid or colour differs from the default. Other
 * icons are a bare array of layers.
 */
export type Drawing = {
  /**
   * From back to front: a background comes first, and a sign of another colour after it. In the
   * other order a solid disc would hide its sign.
   */
  layers: Layer[];
  /**
   * The grid of the path coordinates, which is independent of the size on screen. Faces set only
   * `width` and `height`, so their paths stay on the grid of 24 and are enlarged by 40 / 24, about
   * 1.67.
   */
  viewBox?: string;
  width?: number;
  height?: number;
  /**
   * What `currentColor` stands for in the layers of an icon that has a colour of its own.
   * `PickupLogo` fills its disc this way, while the sign on it is `Gray.white` whatever the icon's
   * colour.
   */
  color?: string;
  /** The light second colour of an icon with two colours. */
  fill?: string;
};

/** The size of an icon that isn't 24 by 24. */
const sized = (width: number, height: number) => ({width, height, viewBox: `0 0 ${width} ${height}`});

/** For icons that have no size of their own: the caller has to set it. */
const unsized = {viewBox: '0 0 18 18', width: undefined, height: undefined};

/**
 * Joins the outlines into one path, which is what makes the holes below work: an outline inside
 * another one is left out of the filled area. As a layer of its own, a hole would be painted in
 * the colour of its background and vanish.
 */
const solid = (...d: string[]): Layer => ({d: d.join(''), fill: 'currentColor'});
/**
 * Like `solid`, but in a given colour that doesn't follow the icon's colour. Pictures with several
 * colours need it, such as those of the notices.
 */
const area = (fill: string, ...d: string[]): Layer => ({d: d.join(''), fill});
/** Dots have to be a little wider than lines to look equally thick. */
const dots = (...at: [x: number, y: number][]): Layer => solid(...at.map(([x, y]) => circle(x, y, 1.1)));
/**
 * For a stroke with its own colour or width, neither of which a plain string can carry. Without
 * `strokeWidth` the stroke has the default width. Pass 'currentColor' to change only the width, as
 * `Paper` does.
 */
const line = (stroke: string, d: string, strokeWidth?: number): Layer => ({d, stroke, strokeWidth});

// Backgrounds
const ring = circle(12, 12, 9.15);
/**
 * As large as `ring` with its stroke: 9.15 plus half of the line width of 1.7 is 10. Filled and
 * outlined icons therefore look equally large. If the default line width changes, one of the two
 * radii has to follow.
 */
const disc = circle(12, 12, 10);
/**
 * Reaches from 2.5 to 21.5, so its centre is at 12 like that of `disc`. A sign that fits one
 * background is therefore centred on the other too, as with `plusHole`.
 */
const tile = box(2.5, 2.5, 19, 19, 5);

// Signs cut out of a solid background, so that they are clear in any colour.
const tickHole =
  'M7.17 13.05l2.9 2.8a.9.9 0 0 0 1.29-.04l5.5-6a.9.9 0 0 0-1.32-1.22l-4.88 5.32-2.23-2.16a.9.9 0 0 0-1.26 1.3z';
/**
 * Two diagonal bars in one outline, each 1.8 wide with round ends. They meet in four corners at 12
 * ± 1.27, since half the width, 0.9, times the square root of 2 is 1.27. Another width needs other
 * corners.
 */
const crossHole =
  'M14.76 7.96a.9.9 0 0 1 1.28 1.28L13.27 12l2.77 2.76a.9.9 0 0 1-1.28 1.28L12 13.27l-2.76 2.77a.9.9 0 0 1-1.28-1.28L10.73 12 7.96 9.24a.9.9 0 0 1 1.28-1.28L12 10.73z';
/**
 * The bars are 1.8 wide, from 11.1 to 12.9. With their round ends they reach from 6.7 to 17.3,
 * which leaves a margin on the disc as well as on the tile.
 */
const plusHole =
  'M12.9 7.6v3.5h3.5a.9.9 0 0 1 0 1.8h-3.5v3.5a.9.9 0 0 1-1.8 0v-3.5H7.6a.9.9 0 0 1 0-1.8h3.5V7.6a.9.9 0 0 1 1.8 0z';
/**
 * The bar with its round ends covers 6.5 to 13.5, and the dot 15.2 to 17.4, so a gap of 1.7 keeps
 * them apart. As in `dots`, the dot is a little wider than the bar: 2.2 against 1.8.
 */
const exclamationHole = `M11.1 7.4a.9.9 0 0 1 1.8 0v5.2a.9.9 0 0 1-1.8 0z${circle(12, 16.3, 1.1)}`;
/**
 * `exclamationHole` mirrored at the height of 12: its bar from 7.4 to 12.6 becomes 11.4 to 16.6,
 * and its dot moves from 16.3 to 7.7. Change both together to keep them alike.
 */
const infoHole = `M11.1 11.4a.9.9 0 0 1 1.8 0v5.2a.9.9 0 0 1-1.8 0z${circle(12, 7.7, 1.1)}`;
/**
 * Points to the right, with its bend at the height of 12. The outline goes along the inner edge
 * first and comes back along the outer one, so the arrow is an area with a width and not a stroke,
 * which couldn't be cut out.
 */
const arrowHole =
  'M9.66 8.64L13.03 12l-3.37 3.36a.9.9 0 0 0 1.28 1.28l4-4a.9.9 0 0 0 0-1.28l-4-4a.9.9 0 0 0-1.28 1.28z';
/**
 * Both hands in a single outline. The long one is centred on 12 and starts at 6.8, and its side is
 * 5.4 long, as in the stroke of `Clock`. So the filled and the outlined clock show about the same
 * time.
 */
const clockHandsHole = 'M11.1 6.8v5.4a.9.9 0 0 0 .44.78l3.4 2a.9.9 0 0 0 .92-1.56l-2.96-1.73V6.8a.9.9 0 0 0-1.8 0z';

// Objects
const sheet =
  'M13.5 3.25H7A2.25 2.25 0 0 0 4.75 5.5v13A2.25 2.25 0 0 0 7 20.75h10a2.25 2.25 0 0 0 2.25-2.25V9zM13.25 3.5v4a1.75 1.75 0 0 0 1.75 1.75h4';
/**
 * The torn lower edge has six slanted strokes of 2.25, together 13.5, the full width from 5.25 to
 * 18.75. Five are written out and `z` draws the sixth, back to the start. Another width needs
 * another stroke length.
 */
const slip = 'M5.25 20.75V5.25a2 2 0 0 1 2-2h9.5a2 2 0 0 1 2 2v15.5l-2.25-1.7-2.25 1.7-2.25-1.7-2.25 1.7-2.25-1.7z';
/**
 * Two rings and the line below the heading, without the frame. The line runs from 3.75 to 20.25,
 * the left and right edges of the frames that `CalendarDateTime` and `CalendarHoliday` add, so it
 * has to change with them.
 */
const calendarTop = 'M8 2.9v3.2M16 2.9v3.2M3.75 9.6h16.5';
/**
 * Only the body, which ends at 17.5. `Bell` and `Notification` add the same clapper below it, and
 * `Bell` also two arcs beside it.
 */
const bell =
  'M12 3.2a6 6 0 0 0-6 6c0 4.6-1.3 5.9-2 6.9-.4.6 0 1.4.8 1.4h14.4c.8 0 1.2-.8.8-1.4-.7-1-2-2.3-2-6.9a6 6 0 0 0-6-6z';
/**
 * The two ends mirror each other across the diagonal from the lower left to the upper right: (5.6,
 * 3.4) corresponds to (20.6, 18.4). Move points in such pairs to keep the shape even. `CallCircle`
 * has a smaller handset of its own, which doesn't follow changes here.
 */
const handset =
  'M8.1 3.4H5.6a2 2 0 0 0-2 2.2c.7 7.8 7 14.1 14.8 14.8a2 2 0 0 0 2.2-2v-2.5a1.5 1.5 0 0 0-1-1.4l-2.8-1a1.5 1.5 0 0 0-1.6.4l-1 1.1a12 12 0 0 1-5.2-5.2l1.1-1a1.5 1.5 0 0 0 .4-1.6l-1-2.8a1.5 1.5 0 0 0-1.4-1z';
/**
 * Left open at the bottom, from (3.1, 9.1) to (20.9, 9.1), because `scallops` draws that edge. Use
 * the two together.
 */
const awning = 'M3.1 9.1l1.5-4.4a1.7 1.7 0 0 1 1.6-1.2h11.6a1.7 1.7 0 0 1 1.6 1.2l1.5 4.4';
/**
 * Three half circles side by side: 5.93 + 5.94 + 5.93 = 17.8, the width of the awning from 3.1 to
 * 20.9. `z` then draws the straight edge back to the start, which closes the awning above.
 */
const scallops = 'M3.1 9.1a2.97 2.97 0 0 0 5.93 0 2.97 2.97 0 0 0 5.94 0 2.97 2.97 0 0 0 5.93 0z';
/**
 * The floor begins at 8.7, the rim of the left wheel: 6.4 + 2.3. The upper left corner stays empty
 * down to about 12, and there `BikeChecked` puts its tick and `BikeDelivery` its box.
 */
const scooter = `${circle(6.4, 17.6, 2.3)}${circle(18.2, 17.6, 2.3)}M8.7 17.6h5c.3-2.3 1.2-3.9 2.7-4.9M14.4 6.2h2l1.8 9.1M2.9 15.3c.3-1.9 1.7-3 3.7-3h3.9a1.2 1.2 0 0 1 1.2 1.2v4`;
/**
 * Stays in the left half, from 5 to 10.4, so that a knife or a spoon fits beside it. The handle at
 * 7.7 starts in the middle of the curve: 5 + 2.7.
 */
const fork = 'M5 3.2v4.3a2.7 2.7 0 0 0 5.4 0V3.2M7.7 3.2v17.6';
/**
 * Drawn from the lower end of the handle up along the back, then down the blade. The last stroke,
 * `h1.5`, leads from 15.7 back to 17.2 and so closes the blade. Its height from 3.2 to 20.8 equals
 * that of the fork.
 */
const knife = 'M17.2 20.8V3.2c-2.3 1.3-3.4 4-3.4 7.6 0 1.5.7 2.4 1.9 2.4h1.5';
/**
 * The handle goes up from 20.8 to 12.4, just where the bowl ends: 3.2 + 4.6 + 4.6.
 * `SpoonForkStrike` has copies of fork and spoon with gaps above the strike, so a change of shape
 * has to be repeated there.
 */
const spoon = 'M16.3 20.8v-8.4M16.3 3.2c-1.7 0-3 2-3 4.6s1.3 4.6 3 4.6 3-2 3-4.6-1.3-4.6-3-4.6z';
/**
 * Only the body. `Lock` and `Unlock` add the shackle, whose left leg ends at 10, close to the
 * upper edge at 10.25. In `Lock` the right leg comes down to 10 as well, while in `Unlock` the
 * curve stops in the air at 5.75.
 */
const padlock = box(4.75, 10.25, 14.5, 10.5, 2.5);
/**
 * Eight teeth, with tips on a circle of radius 9.3 and the gaps between them on one of radius 7,
 * both around (12, 12). The hole in the middle isn't included: `Setting` draws it as a line, and
 * `SettingFilled` joins it to this outline, which cuts it out.
 */
const gear =
  'M10.13 5.25l.3-2.42a9.3 9.3 0 0 1 3.14 0l.3 2.42a7 7 0 0 1 1.58.66l1.92-1.5a9.3 9.3 0 0 1 2.22 2.22l-1.5 1.92a7 7 0 0 1 .66 1.58l2.42.3a9.3 9.3 0 0 1 0 3.14l-2.42.3a7 7 0 0 1-.66 1.58l1.5 1.92a9.3 9.3 0 0 1-2.22 2.22l-1.92-1.5a7 7 0 0 1-1.58.66l-.3 2.42a9.3 9.3 0 0 1-3.14 0l-.3-2.42a7 7 0 0 1-1.58-.66l-1.92 1.5a9.3 9.3 0 0 1-2.22-2.22l1.5-1.92a7 7 0 0 1-.66-1.58l-2.42-.3a9.3 9.3 0 0 1 0-3.14l2.42-.3a7 7 0 0 1 .66-1.58l-1.5-1.92a9.3 9.3 0 0 1 2.22-2.22l1.92 1.5a7 7 0 0 1 1.58-.66z';
/**
 * Symmetrical about 12: the point at 20.8 corresponds to the one at 3.2. `Star` uses it twice,
 * filled and as a line, so the icon is larger than this outline by half a line width.
 */
const star = 'M12 3.1l2.7 5.6 6.1.8-4.5 4.3 1.1 6.1-5.4-3-5.4 3 1.1-6.1-4.5-4.3 6.1-.8z';
/**
 * The last piece, `v.01`, is a line of almost no length. It shows as a dot as wide as the line,
 * provided that lines are drawn with round ends. Other icons here make their small dots in the
 * same way. With a line width of 2.2, the mark is used on both the disc and the tile.
 */
const roamlyMark = 'M8.6 16.6V8.2M8.6 11.8c.6-2.2 2.2-3.5 4.9-3.5M15.3 15.7v.01';

// A slip with a free corner for a badge, and the badges.
const slipBehind = 'M10.9 19.6l-1.15-.85-2.25 1.7-2.25-1.7V5.25a2 2 0 0 1 2-2h9.5a2 2 0 0 1 2 2v6';
/**
 * With its line the badge reaches from 12.9 to 22.1, both across and down. What lies behind has to
 * end before that: `slipBehind` stops at 10.9 on its lower edge and at 11.25 on its right one.
 * Icons with an outline of their own, such as `WorkingHours`, leave the same corner free.
 */
const clockBadge = `${circle(17.5, 17.5, 3.75)}M17.5 15.7v1.9l1.2.8`;
/**
 * Has no ring, so it needs less room than the clock: 14.2 to 21.2 across and 15.5 to 20.4 down.
 * `ClaimedSuccess` puts it into the gap of its open circle.
 */
const tickBadge = 'M14.2 18.1l2.4 2.3 4.6-4.9';
/**
 * Two strokes across a square from 15.2 to 20.4, also without a ring. It lies in the corner that
 * `slipBehind` leaves free.
 */
const crossBadge = 'M15.2 15.2l5.2 5.2M20.4 15.2l-5.2 5.2';

// Icons of notices: a picture on a disc in the icon's colour, and a red dot with an exclamation mark.
const notice = (...picture: Layer[]): Drawing => ({
  ...sized(32, 32),
  color: Orange[100],
  layers: [
    solid(circle(15.5, 16.5, 15)),
    ...picture,
    area(Red[600], circle(26, 6, 5.5)),
    line(Gray.white, 'M26 3.4v2.9M26 8.5v.01', 1.6),
  ],
});

// Steps of a checklist: a picture in the icon's colour, on a disc in `fill`.
const step = (...layers: Layer[]): Drawing => ({
  ...sized(40, 40),
  color: Blue[600],
  fill: Blue[100],
  layers: [{d: circle(20, 20, 20)}, ...layers],
});

// Faces are shown larger than other icons, so their lines are thinner.
const face = (features: string): Drawing => ({
  width: 40,
  height: 40,
  layers: [line('currentColor', ring + features, 1.3)],
});
/**
 * The selected form of a face: the same features, but white on a disc in `color`. They need a
 * layer of their own here, while `face` can join them to the ring, as both have the icon's colour
 * there. Enlarged by 40 / 24, the lines of 1.3 are about 2.2 wide.
 */
const activeFace = (color: string, features: string): Drawing => ({
  width: 40,
  height: 40,
  color,
  layers: [solid(disc), line(Gray.white, features, 1.3)],
});
/**
 * Only eyes and mouths, on the grid of 24. Each set serves the plain and the selected form of a
 * face, so the two can't drift apart, and `satisfied` also serves `SmileFace`. Eyes lie at equal
 * distances from the middle, such as 8.9 and 15.1. The open mouth of `verySatisfied` is a half
 * circle: its width of 8.8 is twice the radius of 4.4.
 */
const faces = {
  veryUnsatisfied: 'M7.7 8.7l2.2 1.2M16.3 8.7l-2.2 1.2M8.2 16.6c.9-1.7 2.2-2.5 3.8-2.5s2.9.8 3.8 2.5',
  unsatisfied: 'M8.9 9.3v1M15.1 9.3v1M8.6 16.2c.9-1.1 2-1.6 3.4-1.6s2.5.5 3.4 1.6',
  neutral: 'M8.9 9.3v1M15.1 9.3v1M8.7 15.3h6.6',
  satisfied: 'M8.9 9.3v1M15.1 9.3v1M8.2 14.2c1 1.4 2.2 2.1 3.8 2.1s2.8-.7 3.8-2.1',
  verySatisfied: 'M7.7 10c.7-1 1.9-1 2.6 0M13.7 10c.7-1 1.9-1 2.6 0M7.6 13.4h8.8a4.4 4.4 0 0 1-8.8 0z',
};

/** All icons by name. By default an icon is 24 by 24, with lines 1.7 wide. */
export const drawings = {
  Add: ['M12 4.75v14.5M4.75 12h14.5'],
  AddCircle: [solid(disc, plusHole)],
  AddSquare: [solid(tile, plusHole)],
  AddSquareOutlined: [box(3.5, 3.5, 17, 17, 4), 'M12 8v8M8 12h8'],
  AdManagerIcon: [
    box(2.85, 4.75, 18.3, 14.5, 3.5),
    'M6.6 15.4L9.1 8.6l2.5 6.8M7.4 13.3h3.4M14.2 8.6v6.8h1a3.4 3.4 0 0 0 0-6.8z',
  ],
  Alcohol: ['M7.2 3.25h9.6l.6 4.6a5.4 5.4 0 0 1-10.8 0zM12 13.3v7.45M8.3 20.75h7.4M6.9 7.6h10.2'],
  Alert: [
    'M10.3 4.2L2.9 17.3a2 2 0 0 0 1.7 3h14.8a2 2 0 0 0 1.7-3L13.7 4.2a2 2 0 0 0-3.4 0zM12 9.3v4.2',
    dots([12, 16.7]),
  ],
  AlertAnnounce: notice(
    area(
      Gray[550],
      'M7.2 14.2h3.4v6.2H7.2a1.7 1.7 0 0 1-1.7-1.7v-2.8a1.7 1.7 0 0 1 1.7-1.7zM8.8 21.4h2.9l1 3.9h-2.5a1 1 0 0 1-1-.8z',
    ),
    area(Orange[600], 'M11.6 14.2c3.4-.3 6-1.6 8-3.8.5-.5 1.3-.2 1.3.5v12.8c0 .7-.8 1-1.3.5-2-2.2-4.6-3.5-8-3.8z'),
    line(Gray[550], 'M23.6 14.7a3.6 3.6 0 0 1 0 5.2', 1.7),
  ),
  AlertBill: notice(
    area(Gray.white, 'M9 8.3h12v17.2l-2-1.5-2 1.5-2-1.5-2 1.5-2-1.5-2 1.5z'),
    line(Gray[550], 'M9 8.3h12v17.2l-2-1.5-2 1.5-2-1.5-2 1.5-2-1.5-2 1.5z', 1.7),
    line(Orange[600], 'M12.2 12.9h5.6M12.2 16.3h5.6M12.2 19.7h3', 1.7),
  ),
  AlertMoney: notice(
    area(Gray.white, box(5.5, 11, 20, 12.5, 2)),
    line(Gray[550], `${box(5.5, 11, 20, 12.5, 2)}M9 17.2v.01M22 17.2v.01`, 1.7),
    area(Orange[600], circle(15.5, 17.25, 3.1)),
  ),
  AlertMonitor: notice(
    area(Gray.white, box(6, 9.2, 19, 12.6, 2)),
    line(Gray[550], `${box(6, 9.2, 19, 12.6, 2)}M15.5 22v3.2M11.5 25.3h8`, 1.7),
    line(Orange[600], 'M9.8 17.7l3.3-3.2 2.6 2.2 4.6-4.2', 1.7),
  ),
  AlertRoamly: notice(
    area(Green[400], circle(15.5, 16.5, 9)),
    line(Gray.white, 'M12.5 20.6v-7.5M12.5 16.3c.5-2 2-3.1 4.4-3.1M18.5 19.8v.01', 2),
  ),
  Apple: [
    'M12 7.6c-1.3-1-2.6-1.4-4-1.2-2.7.4-4.3 2.7-4.1 5.9.3 4.2 2.9 8.4 5.5 8.4 1 0 1.6-.5 2.6-.5s1.6.5 2.6.5c2.6 0 5.2-4.2 5.5-8.4.2-3.2-1.4-5.5-4.1-5.9-1.4-.2-2.7.2-4 1.2zM12 7.6c0-2.3 1-3.9 3-4.7',
  ],
  Baht: ['M8 6h5.3a3 3 0 0 1 0 6H8zM8 12h6a3 3 0 0 1 0 6H8zM8 6v12M11.5 3.25V6M11.5 18v2.75'],
  BarChart: [box(3.5, 12.5, 4, 7.75, 1), box(10, 8, 4, 12.25, 1), box(16.5, 3.75, 4, 16.5, 1)],
  Bell: [bell, 'M9.8 20.5a2.5 2.5 0 0 0 4.4 0M3.3 7.7c.3-1.7 1.1-3.2 2.3-4.3M20.7 7.7c-.3-1.7-1.1-3.2-2.3-4.3'],
  BikeChecked: [scooter, 'M3.3 6.7l2.2 2.1 4-4.3'],
  BikeCheckedColored: [scooter, line(Green[600], 'M3.3 6.7l2.2 2.1 4-4.3')],
  BikeDelivery: [scooter, box(3.2, 3.6, 6.8, 6, 1.4)],
  Bin: [
    'M4 6.5h16M9 6.3V5a1.75 1.75 0 0 1 1.75-1.75h2.5A1.75 1.75 0 0 1 15 5v1.3M5.75 6.5l.8 12.15a2.25 2.25 0 0 0 2.25 2.1h6.4a2.25 2.25 0 0 0 2.25-2.1l.8-12.15M10 11v5.5M14 11v5.5',
  ],
  CalendarDateTime: [
    calendarTop,
    'M11 20.5H6.25a2.5 2.5 0 0 1-2.5-2.5V7a2.5 2.5 0 0 1 2.5-2.5h11.5a2.5 2.5 0 0 1 2.5 2.5v4.5',
    clockBadge,
  ],
  CalendarHoliday: [
    calendarTop,
    box(3.75, 4.5, 16.5, 16, 2.5),
    solid('M12 11.7l1.1 2.2 2.4.35-1.75 1.7.4 2.4L12 17.2l-2.15 1.15.4-2.4-1.75-1.7 2.4-.35z'),
  ],
  Call: [handset],
  CallCircle: [
    solid(disc),
    {
      fill: Gray.white,
      stroke: Gray.white,
      strokeWidth: 1,
      d: 'M10 7.4H8.6a1.1 1.1 0 0 0-1.1 1.2 8.8 8.8 0 0 0 7.9 7.9 1.1 1.1 0 0 0 1.2-1.1V14l-2.2-.9-1.1 1.2a7 7 0 0 1-2.6-2.6l1.2-1.1z',
    },
  ],
  Camera: [
    'M3 9.25A2.25 2.25 0 0 1 5.25 7h1.9a1.5 1.5 0 0 0 1.25-.67l.9-1.4a1.5 1.5 0 0 1 1.25-.68h2.9a1.5 1.5 0 0 1 1.25.68l.9 1.4a1.5 1.5 0 0 0 1.25.67h1.9A2.25 2.25 0 0 1 21 9.25v8.5A2.25 2.25 0 0 1 18.75 20H5.25A2.25 2.25 0 0 1 3 17.75z',
    circle(12, 13.2, 3.6),
  ],
  CampaignIcon: [
    'M10 8.2H6.25a3 3 0 0 0-3 3v1.6a3 3 0 0 0 3 3H10c3.3.2 6 1.4 8.2 3.7V4.5C16 6.8 13.3 8 10 8.2zM10 8.2v7.6M6.5 15.8l1 4.45h2.9l-.9-4.4M21 10.3v3.4',
  ],
  CancelOrder: [slipBehind, 'M9 7.75h6M9 11.5h3.5', crossBadge],
  Cart: [
    'M2.9 4h1.7a1.25 1.25 0 0 1 1.2 1l2.1 9.6a1.8 1.8 0 0 0 1.75 1.4h7.9a1.8 1.8 0 0 0 1.75-1.35L20.9 7.5H6.4',
    solid(circle(9.7, 19.8, 1.4), circle(17.3, 19.8, 1.4)),
  ],
  ChangePin: [box(2.85, 8.5, 18.3, 7, 2.5), dots([7.5, 12], [12, 12], [16.5, 12]), 'M7 5h10.5l-2-2M17 19H6.5l2 2'],
  CheckCircle: [solid(disc), line(Gray.white, 'M7.8 12.4l2.9 2.8 5.5-6')],
  CheckCircleOutline: [ring, 'M7.9 12.3l2.8 2.7 5.4-5.9'],
  CheckCircleTransparent: [solid(disc, tickHole)],
  CheckEdgeCircleFilled: {
    ...unsized,
    layers: [solid(circle(9, 9, 7)), line(Gray.white, 'M6 9.2l2.1 2 4-4.3', 1.5)],
  },
  ChecklistMenu: step(
    'M13 11.2v4.3a2.7 2.7 0 0 0 5.4 0v-4.3M15.7 11.2v17.6M25.7 28.8V11.2c-2.3 1.3-3.4 4-3.4 7.6 0 1.5.7 2.4 1.9 2.4h1.5',
  ),
  ChecklistMenuPhoto: step(box(10, 11, 20, 18, 3.5), 'M14 23.7h12M15 23.5a5 5 0 0 1 10 0M20 18.3v-1.6'),
  ChecklistPhone: step(box(13.5, 9.5, 13, 21, 3), 'M18.5 27h3M17.5 14.5h5M17.5 18h5'),
  ChecklistRSPhoto: step(
    box(10, 11, 20, 18, 3.5),
    'M10.3 25.5l4.7-4.7a1.75 1.75 0 0 1 2.5 0l4.7 4.7 1.9-1.9a1.75 1.75 0 0 1 2.5 0l3.2 3.2',
    circle(24, 16.5, 1.8),
  ),
  Claimed: [
    'M4.6 8.3a8.65 8.65 0 1 1-1 5.2M4.2 3.8v4.7h4.7M10.2 8.9h2.4a1.55 1.55 0 0 1 0 3.1h-2.4zM10.2 12H13a1.55 1.55 0 0 1 0 3.1h-2.8zM12 7.5v1.4M12 15.1v1.4',
  ],
  ClaimedSuccess: [
    'M11 19.9A8.4 8.4 0 1 1 19.9 11.8M9.7 7.9h2.7a1.7 1.7 0 0 1 0 3.4H9.7zM9.7 11.3h3a1.7 1.7 0 0 1 0 3.4h-3zM11.6 6.4v1.5M11.6 14.7v1.5',
    tickBadge,
  ],
  Clock: [ring, 'M12 6.8v5.4l3.3 1.9'],
  ClockFilled: [solid(disc, clockHandsHole)],
  ClockTime: [circle(12, 13.3, 7.6), 'M12 9.3v4.1l2.4 1.6M9.75 2.9h4.5M12 2.9v2.7M18.5 5.6l1.3 1.3'],
  Close: ['M6.25 6.25l11.5 11.5M17.75 6.25l-11.5 11.5'],
  CloseCircle: [solid(disc, crossHole)],
  CloseCircleOutlined: [ring, 'M8.8 8.8l6.4 6.4M15.2 8.8l-6.4 6.4'],
  CloseRegular: ['M5 5l14 14M19 5L5 19'],
  Coin: [ring, 'M9.8 8.2h2.7a1.9 1.9 0 0 1 0 3.8H9.8zM9.8 12h3.1a1.9 1.9 0 0 1 0 3.8H9.8zM11.7 6.6v1.6M11.7 15.8v1.6'],
  ColoredLock: [
    line(Gray[550], 'M8 10V7.25a4 4 0 0 1 8 0V10'),
    area(Yellow[500], box(3.9, 9.4, 16.2, 12.2, 3)),
    line(Gray.white, 'M12 14.2v2.6', 2),
  ],
  Condiment: [
    'M9.7 7.2l1.5-4h1.6l1.5 4M8.25 7.25h7.5M8.7 7.4c0 2-1.7 3-1.7 5.6v5.5a2.25 2.25 0 0 0 2.25 2.25h5.5A2.25 2.25 0 0 0 17 18.5V13c0-2.6-1.7-3.6-1.7-5.6M7.2 13.2h9.6M7.2 17h9.6',
  ],
  CondimentStrike: [
    'M9.7 7.2l1.5-4h1.6l1.5 4M8.25 7.25h7.5M8.7 7.4c0 1.3-.7 2.2-1.2 3.2M15.3 7.4c0 2 1.7 3 1.7 5.6v1.8M7 13.5v5a2.25 2.25 0 0 0 2.25 2.25h5.5A2.25 2.25 0 0 0 17 18.5V18M3 11.6l18 8.2',
  ],
  Contract: [
    sheet,
    'M8.5 8.5h2M8.5 12h7M8.3 17.3c1.3-2 2.2-2.3 2.5-1.6.3.8-.5 1.7.2 1.9.7.1 1.1-1.3 1.9-1.2.6.1.2 1 1.1 1h1.5',
  ],
  Conversation: [
    'M5.25 3.75h9A2.25 2.25 0 0 1 16.5 6v4.75A2.25 2.25 0 0 1 14.25 13H8.5l-3.3 2.7V13A2.25 2.25 0 0 1 3 10.75V6a2.25 2.25 0 0 1 2.25-2.25zM19.3 9.3A2.25 2.25 0 0 1 21 11.5v4.25A2.25 2.25 0 0 1 18.8 18v2.5L15.7 18h-4.2a2.25 2.25 0 0 1-1.9-1',
  ],
  Copy: [
    box(8.25, 8.25, 12.5, 12.5, 2.5),
    'M5.3 15.75a2 2 0 0 1-2.05-2V5.5a2.25 2.25 0 0 1 2.25-2.25h8.25a2 2 0 0 1 2 2.05',
  ],
  Coupon: [
    'M5 5.25h14A2 2 0 0 1 21 7.25v2.3a2.5 2.5 0 0 0 0 4.9v2.3a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-2.3a2.5 2.5 0 0 0 0-4.9v-2.3a2 2 0 0 1 2-2zM9.5 8.7v.01M9.5 12v.01M9.5 15.3v.01M13 9.7h4M13 14.3h4',
  ],
  CustomBar: ['M3.5 7h8M16.5 7h4M3.5 17h4M12.5 17h8', circle(14, 7, 2.5), circle(10, 17, 2.5)],
  Cutlery: [fork, knife],
  CutleryCircle: [
    ring,
    'M6.8 7v2.7a2.3 2.3 0 0 0 4.6 0V7M9.1 7v10M16.2 17V7c-1.6 1-2.3 2.6-2.3 4.9 0 .9.5 1.4 1.3 1.4h1',
  ],
  Disallowed: [ring, 'M5.6 5.6l12.8 12.8'],
  DiscountTag: [
    'M3.75 11.3V5.75a2 2 0 0 1 2-2h5.55a2 2 0 0 1 1.4.6l7.2 7.2a2 2 0 0 1 0 2.8l-5.55 5.55a2 2 0 0 1-2.8 0l-7.2-7.2a2 2 0 0 1-.6-1.4zM10.3 15.2l4.9-4.9',
    dots([7.7, 7.7], [10.9, 11.2], [14.6, 14.3]),
  ],
  DownArrow: ['M5.5 8.75l6.5 6.5 6.5-6.5'],
  DownArrowFilled: [solid('M7.2 9h9.6a.9.9 0 0 1 .7 1.5l-4.7 5.3a1.05 1.05 0 0 1-1.6 0l-4.7-5.3A.9.9 0 0 1 7.2 9z')],
  Drag: [
    solid(
      circle(8.75, 5.5, 1.5),
      circle(15.25, 5.5, 1.5),
      circle(8.75, 12, 1.5),
      circle(15.25, 12, 1.5),
      circle(8.75, 18.5, 1.5),
      circle(15.25, 18.5, 1.5),
    ),
  ],
  DragDrop: ['M4 9.75h16M4 14.25h16M9.5 5.5L12 3l2.5 2.5M9.5 18.5L12 21l2.5-2.5'],
  ErrorTriangleFilled: [
    solid(
      'M9.7 3.7L2 17.3a2.7 2.7 0 0 0 2.3 4h15.4a2.7 2.7 0 0 0 2.3-4L14.3 3.7a2.65 2.65 0 0 0-4.6 0z',
      'M11.1 9a.9.9 0 0 1 1.8 0v4.6a.9.9 0 0 1-1.8 0z',
      circle(12, 17.1, 1.1),
    ),
  ],
  Exit: ['M10 3.75H6.5A2.25 2.25 0 0 0 4.25 6v12a2.25 2.25 0 0 0 2.25 2.25H10M9.5 12h11M16.5 8l4 4-4 4'],
  Eye: ['M2.7 12c2-4.2 5.2-6.3 9.3-6.3s7.3 2.1 9.3 6.3c-2 4.2-5.2 6.3-9.3 6.3S4.7 16.2 2.7 12z', circle(12, 12, 2.9)],
  EyeClose: ['M2.9 9.5c2.1 3.4 5.1 5.1 9.1 5.1s7-1.7 9.1-5.1M12 14.8v3.4M6.6 13.3l-1.9 2.8M17.4 13.3l1.9 2.8'],
  Filter: ['M4.2 4.25h15.6a.9.9 0 0 1 .7 1.5L14.5 12.6v5l-5 2.7v-7.7L3.5 5.75a.9.9 0 0 1 .7-1.5z'],
  Fire: [
    'M12.7 2.9c.5 3.6 5.9 5.4 5.9 11a6.6 6.6 0 0 1-13.2.2c0-2.6 1.2-4.5 2.7-5.9.1 1.7.7 2.7 1.7 3.3-.2-3.7.6-6.7 2.9-8.6zM9.7 17.8c.1-1.6 1-2.6 2.3-3.5 1.3.9 2.2 1.9 2.3 3.5',
  ],
  FoodServing: ['M3 16.5h18M5 16.3a7 7 0 0 1 14 0M12 9.2V7.4M10.9 7.4h2.2M5.25 20h13.5M8.5 14.3a3.7 3.7 0 0 1 2.2-2.4'],
  Gift: [
    box(3.5, 7.75, 17, 4.25, 1),
    'M5.25 12v6.5a2.25 2.25 0 0 0 2.25 2.25h9a2.25 2.25 0 0 0 2.25-2.25V12M12 7.75v13M12 7.6C9.7 7.6 7.5 7 7.5 5.2c0-1.2.9-2 2-2C11.2 3.2 12 5.3 12 7.6zM12 7.6c2.3 0 4.5-.6 4.5-2.4 0-1.2-.9-2-2-2-1.7 0-2.5 2.1-2.5 4.4z',
  ],
  Headphones: [
    'M4 14.5V12a8 8 0 0 1 16 0v2.5M4 14a1.5 1.5 0 0 1 1.5-1.5H7a1 1 0 0 1 1 1V18a1 1 0 0 1-1 1H5.5A1.5 1.5 0 0 1 4 17.5zM20 14a1.5 1.5 0 0 0-1.5-1.5H17a1 1 0 0 0-1 1V18a1 1 0 0 0 1 1h1.5a1.5 1.5 0 0 0 1.5-1.5zM19 19c-.8 1.5-2.3 2.2-4.5 2.2',
  ],
  HideDisplay: [
    'M8.73 4.75h10.02A2.25 2.25 0 0 1 21 7v7.5c0 .7-.3 1.32-.81 1.73M15.31 16.75H5.25A2.25 2.25 0 0 1 3 14.5V7c0-.7.32-1.33.83-1.74M12 16.75v3.5M8.5 20.25h7M3.5 4.25l16.5 16.5',
  ],
  Holiday: [
    'M12 5.2c-4.6 0-8 2.5-8.9 6.6h17.8c-.9-4.1-4.3-6.6-8.9-6.6zM12 5.2V3.3M12 5.2c-2.2 1.5-3.3 3.7-3.3 6.6M12 5.2c2.2 1.5 3.3 3.7 3.3 6.6M12 11.8v8.9M6.5 20.75h11',
  ],
  HolidayStatic: [
    'M12.5 8.9c-.9 3.9-1.4 7.6-1.3 11.4M12.5 8.9c-2.7-2-5.5-1.8-8 .9M12.5 8.9C11.9 6 10 4.4 6.9 4.1M12.5 8.9c.2-3 1.8-4.8 4.8-5.4M12.5 8.9c3.2-1.2 5.6-.3 7.2 2.6M4.5 20.5c1.7-1.2 4.2-1.8 7.5-1.8s5.8.6 7.5 1.8',
  ],
  InfoCircle: [ring, 'M12 11.3v5', dots([12, 7.9])],
  InfoCircleFilled: [solid(disc, infoHole)],
  Key: [circle(8, 16, 4.5), 'M11.2 12.8l8.8-8.8M16.2 7.8l2.9 2.9M13.5 10.5l1.8 1.8'],
  Keyboard: [
    box(2.75, 5.75, 18.5, 12.5, 2.5),
    'M6.5 9.6v.01M10.17 9.6v.01M13.83 9.6v.01M17.5 9.6v.01M6.5 12.3v.01M10.17 12.3v.01M13.83 12.3v.01M17.5 12.3v.01M8.5 15.2h7',
  ],
  Language: [
    ring,
    'M3.1 12h17.8M12 2.9c2.4 2.5 3.6 5.5 3.6 9.1s-1.2 6.6-3.6 9.1c-2.4-2.5-3.6-5.5-3.6-9.1S9.6 5.4 12 2.9z',
  ],
  LeftArrow: ['M15.25 5.5L8.75 12l6.5 6.5'],
  Link: [
    'M10 14a4 4 0 0 0 5.7 0l3.4-3.4a4 4 0 0 0-5.7-5.7l-1.2 1.2M14 10a4 4 0 0 0-5.7 0l-3.4 3.4a4 4 0 0 0 5.7 5.7l1.2-1.2',
  ],
  List: ['M8.75 6h11.5M8.75 12h11.5M8.75 18h11.5', dots([4.5, 6], [4.5, 12], [4.5, 18])],
  Lock: [padlock, 'M8 10V7.25a4 4 0 0 1 8 0V10M12 14.2v2.6'],
  ManageMenu: [
    'M11 20.75H7a2.25 2.25 0 0 1-2.25-2.25v-13A2.25 2.25 0 0 1 7 3.25h10a2.25 2.25 0 0 1 2.25 2.25v5M8.75 7.75h6.5M8.75 11.5h4M19.3 13.9a1.5 1.5 0 0 1 2.1 2.1l-4.7 4.7-2.8.7.7-2.8z',
  ],
  Minus: ['M4.75 12h14.5'],
  Mountain: ['M2.9 19.75l6.3-9.5a1 1 0 0 1 1.7 0l3 4.6 1.6-2.3a1 1 0 0 1 1.7 0l4 7.2zM10 9.7V3.5l4.5 1.7L10 7'],
  Neutral: face(faces.neutral),
  NeutralActive: activeFace(Yellow[600], faces.neutral),
  NoInternetConnection: [
    'M2.9 9.3a13 13 0 0 1 18.2 0M6.1 12.9a8.5 8.5 0 0 1 9.4-1.7M9.2 16.4a4 4 0 0 1 3.3-1.2M16.3 14.8l4.7 4.7M21 14.8l-4.7 4.7',
    dots([12, 19.7]),
  ],
  Notification: [bell, 'M9.8 20.5a2.5 2.5 0 0 0 4.4 0'],
  OrderHistory: [slipBehind, 'M9 7.75h6M9 11.5h3', clockBadge],
  PaidLabelTH: {
    ...sized(50, 22),
    color: Green[600],
    layers: [
      solid(box(0, 0, 50, 22, 6)),
      line(
        Gray.white,
        'M6 12.4h1.3l1.3 4.1h1.3V11a2 2 0 0 0-2-2c-1 0-1.7.4-2 1.2M9.3 6.8V5M12.6 10.5c.2-1 .9-1.5 1.9-1.5 1.2 0 2 .8 2 2v5.5M19.5 9v1.2c0 .9.4 1.4 1.3 1.6-.9.2-1.3.7-1.3 1.6v1.1a2 2 0 0 0 2 2h.5a2 2 0 0 0 2-2V9M27 9v6.5a1 1 0 0 0 1 1M30.1 9v6.5a1 1 0 0 0 1 1M33.5 10.2c.4-.8 1.1-1.2 2-1.2 1.3 0 2.1.8 2.1 2v5.5M37.6 13.6c-.3-.9-1-1.4-2-1.4-1.3 0-2.1.8-2.1 2v2.3M34.5 4.7c1.1.1 1.1 1.5.1 1.8 1.8.1 2.9-.5 3.3-1.8M40.3 10.5c.2-1 .9-1.5 1.7-1.5 1.1 0 1.8.8 1.8 2v4.5a1 1 0 0 1-1 1',
        1.3,
      ),
    ],
  },
  Paper: {
    ...sized(16, 16),
    layers: [
      line(
        'currentColor',
        'M9 1.7H4.1a1.4 1.4 0 0 0-1.4 1.4v9.8a1.4 1.4 0 0 0 1.4 1.4h3.4M9 1.7L12.3 5v1.3M9 1.7v2.5a.8.8 0 0 0 .8.8h2.5M4.7 11.1c1.2-1.2 1.9-2.5 1.4-2.9-.6-.4-1.2 1.7-.7 2.4.4.5 1 .2 1.4-.3M13.2 8.4l1.2 1.2-4 4-1.7.5.5-1.7z',
        1.15,
      ),
    ],
  },
  Pencil: ['M15.7 4.3a2.3 2.3 0 0 1 3.25 0l.75.75a2.3 2.3 0 0 1 0 3.25L8.5 19.5l-4.75.75L4.5 15.5zM13.7 6.3l4 4'],
  PencilFilled: [
    solid(
      'M12.6 6.4l5 5L8.9 20.1a1 1 0 0 1-.55.28l-4.5.72a.9.9 0 0 1-1.03-1.03l.72-4.5a1 1 0 0 1 .28-.55zM13.8 5.2l1.3-1.3a3.15 3.15 0 0 1 4.45 0l.55.55a3.15 3.15 0 0 1 0 4.45l-1.3 1.3z',
    ),
  ],
  Percentage: ['M18.75 5.25l-13.5 13.5', circle(7, 7, 2.75), circle(17, 17, 2.75)],
  PickupLogo: {
    color: FETCHO_BLUE,
    layers: [solid(disc), line(Gray.white, 'M7.5 9.7h9l.6 7h-10.2zM9.7 9.5V9a2.3 2.3 0 0 1 4.6 0v.5')],
  },
  PickupLogoSquare: {
    color: FETCHO_BLUE,
    layers: [solid(tile), line(Gray.white, 'M7.5 9.7h9l.6 7h-10.2zM9.7 9.5V9a2.3 2.3 0 0 1 4.6 0v.5')],
  },
  POSHistory: [
    'M10.5 20.75H5.25a2 2 0 0 1-2-2V17h7.6M4 16.8l1.2-5.3a2 2 0 0 1 1.95-1.55h9.7a2 2 0 0 1 1.7 1M9.5 9.8V7.5',
    box(6, 3.25, 8.5, 4, 1),
    dots([9, 13.4], [12, 13.4]),
    clockBadge,
  ],
  PosPackage: [
    'M3.25 17h17.5v1.75a2 2 0 0 1-2 2H5.25a2 2 0 0 1-2-2zM4 16.8l1.2-5.3a2 2 0 0 1 1.95-1.55h9.7a2 2 0 0 1 1.95 1.55l1.2 5.3M9.5 9.8V7.5',
    box(6, 3.25, 8.5, 4, 1),
    dots([9, 13.4], [12, 13.4], [15, 13.4]),
  ],
  Profile: [circle(12, 8, 4.25), 'M4 20.25c.7-3.9 3.6-6 8-6s7.3 2.1 8 6'],
  QrCodeScanner: [
    'M3.25 8V5.5A2.25 2.25 0 0 1 5.5 3.25H8M16 3.25h2.5a2.25 2.25 0 0 1 2.25 2.25V8M20.75 16v2.5a2.25 2.25 0 0 1-2.25 2.25H16M8 20.75H5.5a2.25 2.25 0 0 1-2.25-2.25V16',
    solid(box(7, 7, 4.2, 4.2, 0.8), box(12.8, 7, 4.2, 4.2, 0.8), box(7, 12.8, 4.2, 4.2, 0.8)),
    dots([13.9, 13.9], [15.9, 15.9]),
  ],
  Question: [ring, 'M9.3 9.5a2.75 2.75 0 1 1 4.3 2.3c-1 .7-1.6 1.1-1.6 2', dots([12, 16.9])],
  RadioActive: [ring, solid(circle(12, 12, 5))],
  RadioInactive: [ring],
  Receipt: [slip, 'M9 8h6M9 11.5h6M9 15h3'],
  Refresh: [
    'M20 11a8.1 8.1 0 0 0-14.8-3.6L3.8 9.3M3.8 4.5v4.8h4.8M4 13a8.1 8.1 0 0 0 14.8 3.6l1.4-1.9M20.2 19.5v-4.8h-4.8',
  ],
  Report: [sheet, 'M8.75 17.25v-2.5M12 17.25v-5M15.25 17.25v-3.5'],
  Reward: [
    circle(12, 9, 5.75),
    'M8.3 13.7L7 20.9l5-2.6 5 2.6-1.3-7.2',
    solid('M12 6.1l.9 1.8 2 .3-1.45 1.4.35 2L12 10.65l-1.8.95.35-2-1.45-1.4 2-.3z'),
  ],
  RightArrow: ['M8.75 5.5l6.5 6.5-6.5 6.5'],
  RightArrowCircleFilled: [solid(disc, arrowHole)],
  RoamlyHistory: ['M11 19.9A8.4 8.4 0 1 1 19.9 11.8M9.2 15V8.2M9.2 11c.4-1.9 1.7-2.9 4-2.9', clockBadge],
  RoamlyLogo: {color: Green[400], layers: [solid(disc), line(Gray.white, roamlyMark, 2.2)]},
  RoamlyLogoSquare: {color: Green[400], layers: [solid(tile), line(Gray.white, roamlyMark, 2.2)]},
  Satisfied: face(faces.satisfied),
  SatisfiedActive: activeFace(Green[400], faces.satisfied),
  Search: [circle(10.75, 10.75, 7), 'M15.9 15.9l4.85 4.85'],
  Setting: [gear, circle(12, 12, 3)],
  SettingFilled: [solid(gear, circle(12, 12, 3))],
  Share: [
    'M12 15.25V3.5M7.75 7.5L12 3.25l4.25 4.25M8 10.75H6.5A2.25 2.25 0 0 0 4.25 13v5.5a2.25 2.25 0 0 0 2.25 2.25h11a2.25 2.25 0 0 0 2.25-2.25V13a2.25 2.25 0 0 0-2.25-2.25H16',
  ],
  SmileFace: face(faces.satisfied),
  Sound: [
    'M11.5 4.9L7.2 8.5H4.9A1.65 1.65 0 0 0 3.25 10.15v3.7a1.65 1.65 0 0 0 1.65 1.65h2.3l4.3 3.6zM15.2 9a4.2 4.2 0 0 1 0 6M18 6.25a8.1 8.1 0 0 1 0 11.5',
  ],
  SparkleStar: [
    'M10 5.5c.7 4.4 2.6 6.3 7 7-4.4.7-6.3 2.6-7 7-.7-4.4-2.6-6.3-7-7 4.4-.7 6.3-2.6 7-7zM18.5 3.25v4.5M16.25 5.5h4.5',
  ],
  SpoonFork: [fork, spoon],
  SpoonForkStrike: [
    'M5 3.2v4.3a2.7 2.7 0 0 0 5.4 0V3.2M7.7 3.2v7.4M7.7 13.7v7.1M16.3 14.5v-2.1M16.3 17.7v3.1M16.3 3.2c-1.7 0-3 2-3 4.6s1.3 4.6 3 4.6 3-2 3-4.6-1.3-4.6-3-4.6zM3 11.6l18 8.2',
  ],
  Star: [solid(star), star],
  Store: [
    solid(
      'M6.2 3h11.6a2.2 2.2 0 0 1 2.08 1.49l1.52 4.4c.1.3.05.6-.05.9a3.5 3.5 0 0 1-6.25 1 3.6 3.6 0 0 1-6.2 0 3.5 3.5 0 0 1-6.25-1c-.1-.3-.15-.6-.05-.9l1.52-4.4A2.2 2.2 0 0 1 6.2 3z',
      'M4.2 13.7c1.7.3 3.3-.1 4.65-1.1a5.2 5.2 0 0 0 6.3 0c1.35 1 2.95 1.4 4.65 1.1v4.8a2.75 2.75 0 0 1-2.75 2.75h-2.05v-4a1.5 1.5 0 0 0-1.5-1.5h-3a1.5 1.5 0 0 0-1.5 1.5v4H6.95A2.75 2.75 0 0 1 4.2 18.5z',
    ),
  ],
  StoreLine: [
    awning,
    scallops,
    'M4.75 12.5v6a2.25 2.25 0 0 0 2.25 2.25h10a2.25 2.25 0 0 0 2.25-2.25v-6M9.5 20.6v-4.35a1 1 0 0 1 1-1h3a1 1 0 0 1 1 1v4.35',
  ],
  Swap: ['M4 8.25h15.5M15.75 4.5l3.75 3.75M20 15.75H4.5M8.25 19.5L4.5 15.75'],
  TaxInvoice: [sheet, 'M8.5 8.5h2M15 12l-6 5.5M9.2 12.5v.01M14.8 17v.01'],
  TermsAndConditions: [sheet, 'M8.2 12.2l1.2 1.1 1.9-2.1M14 12.5h1.8M8.2 16.5l1.2 1.1 1.9-2.1M14 16.8h1.8'],
  Thunder: [
    solid(
      'M13.3 2.6L4.6 13a.9.9 0 0 0 .7 1.5h5.4l-1.2 6.4c-.2.9.9 1.4 1.5.7l8.6-10.4a.9.9 0 0 0-.7-1.5h-5.3l1.2-6.4c.2-.9-.9-1.4-1.5-.7z',
    ),
  ],
  TimeClock: [
    circle(12, 13, 7.25),
    'M12 9v4.2l2.7 1.6M3.3 6.7A8 8 0 0 1 6.7 3.6M20.7 6.7a8 8 0 0 0-3.4-3.1M6.9 18.3l-1.9 2.2M17.1 18.3l1.9 2.2',
  ],
  Translate: [
    'M3.5 12.75V8.3l1.7-1.3-1.6-1.3C4.3 4.1 5.6 3.25 7.25 3.25c2.3 0 3.75 1.5 3.75 3.95v5.55M11.5 20.75l4.6-11 4.6 11M13.1 17.2h6',
  ],
  Unlock: [padlock, 'M8 10V7.25a4 4 0 0 1 7.7-1.5M12 14.2v2.6'],
  Unsatisfied: face(faces.unsatisfied),
  UnsatisfiedActive: activeFace(Orange[500], faces.unsatisfied),
  UpArrow: ['M5.5 15.25L12 8.75l6.5 6.5'],
  VerySatisfied: face(faces.verySatisfied),
  VerySatisfiedActive: activeFace(Green[600], faces.verySatisfied),
  VeryUnsatisfied: face(faces.veryUnsatisfied),
  VeryUnsatisfiedActive: activeFace(Red[500], faces.veryUnsatisfied),
  ViewsDecrease: {
    ...sized(18, 17),
    layers: [
      line(
        'currentColor',
        'M1.1 8.5C2.6 5.4 5 3.8 8.2 3.8c2.4 0 4.3.9 5.7 2.7M1.1 8.5c1.5 3.1 3.9 4.7 7.1 4.7 1 0 1.9-.15 2.7-.45M15 9v5.2M12.9 12.2l2.1 2.1 2.1-2.1',
        1.4,
      ),
      line('currentColor', circle(8.2, 8.5, 2), 1.4),
    ],
  },
  WarningCircleFilled: [solid(disc, exclamationHole)],
  WarningCircleOutlined: [ring, 'M12 7.4v5.2', dots([12, 16.1])],
  WarningEdgeCircleFilled: {
    ...unsized,
    layers: [solid(circle(9, 9, 7)), area(Gray.white, 'M8.2 5h1.6v5H8.2zM8.2 11.3h1.6v1.6H8.2z')],
  },
  WorkingHours: [awning, scallops, 'M4.75 12.5v6A2.25 2.25 0 0 0 7 20.75h4', clockBadge],
  Writing: ['M14.7 4.8a2 2 0 0 1 2.8 0l.7.7a2 2 0 0 1 0 2.8l-8.7 8.7-4.25.75.75-4.25zM4.25 20.75h15.5M13 6.5l3.5 3.5'],
} satisfies Record<string, Layer[] | Drawing>;

/**
 * The exact names of the table, not just `string`. This works because `satisfies` checks the
 * entries without widening the type, whereas an annotation as `Record<string, …>` would lose the
 * keys. If an entry is renamed or removed, code that uses its old name as an `IconName` no longer
 * compiles.
 */
export type IconName = keyof typeof drawings;
