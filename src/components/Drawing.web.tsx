import { memo } from 'react';
import type { Shape } from './shape';

/** Puts the svg into the page itself. As an image, each would be a document of its own, and thirty of them would slow down a screen. */
export const Drawing = memo(({ shape: { width = 32, height = 32, body }, size }: { shape: Shape; size: number }) => (
  <svg
    aria-hidden
    viewBox={`0 0 ${width} ${height}`}
    width={size}
    height={size}
    // A long text beside the drawing must not squeeze it.
    style={{ flexShrink: 0 }}
    // biome-ignore lint/security/noDangerouslySetInnerHtml: the shapes are constants of this app
    dangerouslySetInnerHTML={{ __html: body }}
  />
));
