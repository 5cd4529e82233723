/*
 * Shows the first five sample people in a carousel on a scrolling page.
 */
import { ScrollView, useWindowDimensions } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { Carousel } from '../components/Carousel';
import { people } from './samples';

export function MotionPage() {
  // Read through the hook so that the card width, 55 % of the window, is worked out again after a
  // rotation.
  const { width } = useWindowDimensions();
  return (
    <ScrollView>
      <Carousel
        data={people.slice(0, 5)}
        itemWidth={width * 0.55}
        height={150}
        interval={3000}
        renderItem={({ name }) => (
          <CardLayout cardStyle={{ flex: 1, marginRight: 0 }}>
            <AppText kind="strong">{name}</AppText>
          </CardLayout>
        )}
      />
    </ScrollView>
  );
}
