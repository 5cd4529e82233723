import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import {
  Align,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  loadYoga,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout/load';

/** What a test has rendered, from `toJSON()`. */
export type Element = { type: string; props: Record<string, unknown>; children: (Element | string)[] | null };

/** A small phone, and the space that its status bar and navigation bar take. */
export const phone = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 24, bottom: 48, left: 0, right: 0 },
};

const styleOf = ({ props }: Element): ViewStyle & TextStyle => StyleSheet.flatten(props.style as ViewStyle) ?? {};
const partsOf = ({ children }: Element) => (children ?? []).filter((child) => typeof child !== 'string');
const textOf = ({ children }: Element): string =>
  (children ?? []).map((child) => (typeof child === 'string' ? child : textOf(child))).join(' ');

/**
 * Loads Yoga, which lays screens out on a phone. Browsers do it differently in some cases: only on a phone, a part with `flex: 1` has no
 * height in a column without a height. The returned function takes a screen and the height of the open keyboard, and returns the texts that
 * nobody can read there.
 */
export async function loadPhoneLayout() {
  const yoga = await loadYoga();
  const config = yoga.Config.create();
  config.setErrata(Errata.All); // as in React Native

  function build(element: Element, contentStyle?: ViewStyle | null): Node {
    const node = yoga.Node.create(config);
    const style = { ...contentStyle, ...styleOf(element) };
    for (const [key, value] of Object.entries(style)) apply(node, key, value as never);
    if (element.type === 'Text') {
      const { fontSize = 14, lineHeight = 1.2 * fontSize } = style as TextStyle;
      const length = 0.55 * fontSize * textOf(element).length;
      node.setMeasureFunc((room) =>
        room > 0 && length > room ? { width: room, height: lineHeight * Math.ceil(length / room) } : { width: length, height: lineHeight },
      );
      return node;
    }
    const { horizontal, contentContainerStyle } = element.props;
    const isScrollView = element.type === 'RCTScrollView';
    if (isScrollView) {
      node.setFlexShrink(1);
      node.setOverflow(Overflow.Scroll);
      if (horizontal) node.setFlexDirection(FlexDirection.Row);
    }
    partsOf(element).forEach((part, index) => {
      node.insertChild(build(part, isScrollView ? StyleSheet.flatten(contentContainerStyle as ViewStyle) : undefined), index);
    });
    return node;
  }

  /** Returns the texts that stick out of a part with `flex`. */
  function squeezedIn(element: Element, node: Node): string[] {
    if (element.type === 'Text') return [];
    const parts = partsOf(element).map((part, index) => ({ part, place: node.getChild(index) }));
    const end = Math.max(
      0,
      ...parts.map(({ place }) =>
        place.getPositionType() === PositionType.Absolute ? 0 : place.getComputedTop() + place.getComputedHeight(),
      ),
    );
    const isSqueezed = element.type !== 'RCTScrollView' && Number(styleOf(element).flex) > 0 && end > node.getComputedHeight() + 4;
    return isSqueezed ? [textOf(element)] : parts.flatMap(({ part, place }) => squeezedIn(part, place));
  }

  /** Returns the texts that are too narrow for a word, or beyond the limits. Whatever can be scrolled has no limit in that direction. */
  function hiddenIn(element: Element, node: Node, left: number, top: number, right: number, bottom: number): string[] {
    const { display, opacity, fontSize = 14 } = styleOf(element);
    if (display === 'none' || opacity === 0) return [];
    const x = left + node.getComputedLeft();
    const y = top + node.getComputedTop();
    const width = node.getComputedWidth();
    if (element.type === 'Text') {
      const text = textOf(element);
      const isNarrow = width < Math.min(text.length / 2, 2) * fontSize;
      return isNarrow || x < 0 || x + width > right || y + node.getComputedHeight() > bottom ? [text] : [];
    }
    if (element.type === 'RCTScrollView') {
      if (element.props.horizontal) right = Number.POSITIVE_INFINITY;
      else bottom = Number.POSITIVE_INFINITY;
    }
    return partsOf(element).flatMap((part, index) => hiddenIn(part, node.getChild(index), x, y, right, bottom));
  }

  return (screen: Element, keyboard: number) => {
    const { width, height } = phone.frame;
    const node = build(screen);
    node.calculateLayout(width, height);
    const faults = [...squeezedIn(screen, node), ...hiddenIn(screen, node, 0, 0, width, height - phone.insets.bottom - keyboard)];
    node.freeRecursive();
    return faults;
  };
}

/** Applies one property of a style. Colours and the like have no effect on the layout. */
function apply(node: Node, key: string, value: never) {
  // Yoga's name for "flex-start" is `FlexStart`.
  const name = String(value).replace(/(^|-)(.)/g, (_, _dash, letter: string) => letter.toUpperCase());
  const [, kind = key, side = 'All'] = /^(margin|padding|border|)(Left|Right|Top|Bottom|Horizontal|Vertical)?(?:Width)?$/.exec(key) ?? [];
  const edge = Edge[side as 'All'];
  switch (kind) {
    case 'margin':
      return node.setMargin(edge, value);
    case 'padding':
      return node.setPadding(edge, value);
    case 'border':
      return node.setBorder(edge, value);
    case 'left':
      return node.setPosition(Edge.Left, value);
    case 'right':
      return node.setPosition(Edge.Right, value);
    case 'top':
      return node.setPosition(Edge.Top, value);
    case 'bottom':
      return node.setPosition(Edge.Bottom, value);
    case 'gap':
      return node.setGap(Gutter.All, value);
    case 'rowGap':
      return node.setGap(Gutter.Row, value);
    case 'columnGap':
      return node.setGap(Gutter.Column, value);
    case 'position':
      return node.setPositionType(PositionType[name as 'Absolute']);
    case 'display':
      return node.setDisplay(Display[name as 'None']);
    case 'flexDirection':
      return node.setFlexDirection(FlexDirection[name as 'Row']);
    case 'flexWrap':
      return node.setFlexWrap(value === 'wrap' ? Wrap.Wrap : Wrap.NoWrap);
    case 'justifyContent':
      return node.setJustifyContent(Justify[name as 'Center']);
    case 'alignItems':
      return node.setAlignItems(Align[name as 'Center']);
    case 'alignSelf':
      return node.setAlignSelf(Align[name as 'Center']);
    case 'flex':
      return node.setFlex(value);
    case 'flexGrow':
      return node.setFlexGrow(value);
    case 'flexShrink':
      return node.setFlexShrink(value);
    case 'flexBasis':
      return node.setFlexBasis(value);
    case 'width':
      // The rows of a `FlashList` get their width only on a phone.
      return node.setWidth(value === 0 ? '100%' : value);
    case 'height':
      return node.setHeight(value);
    case 'minWidth':
      return node.setMinWidth(value);
    case 'minHeight':
      return node.setMinHeight(value);
    case 'maxWidth':
      return node.setMaxWidth(value);
    case 'maxHeight':
      return node.setMaxHeight(value);
  }
}
