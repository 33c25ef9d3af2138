import {StyleSheet, View} from 'react-native';
import Svg, {G, Path, Rect} from 'react-native-svg';

import {Tree} from '@/ui/pictures/parts';
import {Building, Shop} from '@/ui/pictures/places';
import {Gray, Orange, Space} from '@/ui/tokens';

/** Wide enough for all screens. Narrow ones show the middle. */
const width = 1600;
const ground = 116;
/** Height of the pavement, which the round button of the tab bar overlaps. */
const pavement = 24;
const height = ground + pavement;

/** Houses on both sides of the shop. `distance`: from the middle of the picture. */
const houses = [64, 52, 78, 60, 70, 54, 66].map((tall, index) => ({tall, distance: 62 + index * 104}));

/** A picture of the shop in its street. Fills the bottom of the home. */
export const Street = () => (
  <View style={styles.street}>
    <Svg
      width="100%"
      height={height}
      viewBox={`0 0 ${width} ${height}`}
      preserveAspectRatio="xMidYMax slice"
      fill="none"
      aria-hidden
    >
      <Path d="M0 116V60c150-40 300-40 430-12S680 0 800 4s250 60 400 40 250-40 400 6v66z" fill={Orange[10]} />
      <G transform={`translate(${width / 2} 0)`}>
        {houses.map(({tall, distance}) => (
          <G key={distance}>
            <Building x={-distance - 34} y={ground - tall} tall={tall} />
            <Tree x={-distance - 70} y={ground - 36} />
            <Building x={distance} y={ground - tall} tall={tall} />
            <Tree x={distance + 52} y={ground - 36} />
          </G>
        ))}
        <Shop x={-48} y={ground - 76} />
      </G>
      <Rect y={ground} width={width} height={pavement} fill={Gray[25]} />
      <Rect y={ground} width={width} height={4} fill={Gray[100]} />
    </Svg>
  </View>
);

const styles = StyleSheet.create({
  street: {marginTop: 'auto', marginHorizontal: -Space.S16, marginBottom: -Space.S16},
});
