import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBrand } from '../../core/side';
import { color, radius, shadow, size } from '../../core/theme';

type Props = {
  /** The name of the value, for screen readers. */
  label: string;
  max: number;
  value?: number;
  onChange: (value: number) => void;
};

const KNOB = 26;

/** How far each key moves the slider in a browser. */
const steps = (max: number): Record<string, number> => ({
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: Math.ceil(max / 10),
  PageDown: -Math.ceil(max / 10),
  Home: -max,
  End: max,
});

/** Chooses a whole number from 0 to `max` by tapping or dragging anywhere on the track, or with the arrow keys. */
export function Slider({ label, max, value = 0, onChange }: Props) {
  const brand = useBrand();
  /** The position of the track on the screen. */
  const track = useRef({ left: 0, width: 1 });
  const share = Math.min(1, Math.max(0, value / max));
  const set = (wanted: number) => onChange(Math.min(max, Math.max(0, Math.round(wanted))));
  const follow = (x: number) => set(((x - track.current.left - KNOB / 2) / (track.current.width - KNOB)) * max);

  return (
    <View
      role="slider"
      accessible
      tabIndex={0}
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={max}
      aria-valuenow={value}
      // Screen readers on phones have only one step size, so it has to be large: an amount may go into the thousands.
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => set(value + (nativeEvent.actionName === 'increment' ? 1 : -1) * Math.ceil(max / 20))}
      onKeyDown={(event) => {
        const step = steps(max)[event.nativeEvent.key];
        if (!step) return;
        // Keeps the page from scrolling.
        event.preventDefault();
        set(value + step);
      }}
      onLayout={({ nativeEvent }) => {
        track.current.width = nativeEvent.layout.width;
      }}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent: { pageX, locationX } }) => {
        track.current.left = pageX - locationX;
        follow(pageX);
        // Otherwise, the sheet on a phone would take over the touch as soon as the finger also moves up or down a little.
        return true;
      }}
      onResponderMove={({ nativeEvent }) => follow(nativeEvent.pageX)}
      style={styles.slider}
    >
      <View style={styles.track}>
        <View style={[styles.filled, { width: `${share * 100}%`, backgroundColor: brand }]} />
      </View>
      <View style={styles.way}>
        <View style={[styles.knob, { left: `${share * 100}%`, borderColor: brand }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slider: { height: size.touch, justifyContent: 'center', cursor: 'pointer' },
  track: { height: 6, borderRadius: radius.round, backgroundColor: color.line, overflow: 'hidden', pointerEvents: 'none' },
  filled: { height: 6 },
  // Keeps the knob within the track at both ends.
  way: { position: 'absolute', left: 0, right: KNOB, height: KNOB, pointerEvents: 'none' },
  knob: {
    position: 'absolute',
    width: KNOB,
    height: KNOB,
    borderRadius: KNOB / 2,
    borderWidth: 3,
    backgroundColor: color.white,
    ...shadow.card,
  },
});
