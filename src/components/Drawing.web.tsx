import { memo } from 'react';
import type { Shape } from './shape';

/** Stands in the page itself: as an image each one would be a document of its own, and thirty of them hold up a screen. */
export const Drawing = memo(({ shape: { width = 32, height = 32, body }, size }: { shape: Shape; size: number }) => (
  <svg
    aria-hidden
    viewBox={`0 0 ${width} ${height}`}
    width={size}
    height={size}
    // As on a phone, a long text beside it leaves it its size.
    style={{ flexShrink: 0 }}
    // biome-ignore lint/security/noDangerouslySetInnerHtml: the shapes are constants of this app
    dangerouslySetInnerHTML={{ __html: body }}
  />
));
