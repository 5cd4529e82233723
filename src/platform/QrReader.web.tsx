/*
 * Shows the camera in a video element and looks for a QR code in its current picture five times a
 * second. The effect runs once: it starts the camera and the timer, and its cleanup ends both.
 */
import jsQR from 'jsqr';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { QrReader as Android } from './QrReader';

// In a browser, the camera module would download a decoder from another site, so this reads the codes itself.
export const QrReader: typeof Android = ({ onRead }) => {
  const video = useRef<HTMLVideoElement>(null);
  // An effect event, so the timer calls the latest `onRead` without being restarted.
  const look = useEffectEvent((context: CanvasRenderingContext2D) => {
    const { videoWidth: width = 0, videoHeight: height = 0 } = video.current ?? {};
    // The width is 0 until the camera delivers a picture, and `getImageData` throws for an empty
    // area.
    if (!video.current || !width) return;
    Object.assign(context.canvas, { width, height });
    context.drawImage(video.current, 0, 0);
    const code = jsQR(context.getImageData(0, 0, width, height).data, width, height);
    if (code?.data) onRead(code.data);
  });

  useEffect(() => {
    // If the user refuses the camera, the stream is undefined and the video stays empty.
    const camera = navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } }).catch(() => undefined);
    void camera.then((stream) => {
      if (video.current && stream) video.current.srcObject = stream;
    });
    const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true });
    const timer = context && setInterval(() => look(context), 200);
    return () => {
      if (timer) clearInterval(timer);
      // Waits for the promise, so a camera that is granted only after the component has gone is
      // switched off too.
      void camera.then((stream) => {
        for (const track of stream?.getTracks() ?? []) track.stop();
      });
    };
  }, []);
  return <video ref={video} autoPlay playsInline muted style={{ width: '100%', height: '100%', objectFit: 'cover' }} />;
};
