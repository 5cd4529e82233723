// Simulates a phone for the browser build. It stands in for everything that a browser can't do, and records it in `log` for tests.
// Tests can prepare it by setting window.phoneSetup before the app starts.
import type { BluetoothDevice } from './bluetooth';
import type { Contact } from './contacts';
import type { Answer, Permission } from './permissions';
import type { UsbPrinter } from './printerPort';
import type { Message } from './push';
import type { WhatsApp } from './sharing';

/** Whether the app works with demo data. With the real service, users would take an invented printer, payment or contact for a real one. */
export const isDemo = __DEV__ || !process.env.EXPO_PUBLIC_API_URL;

const defaults = {
  permissions: {} as Partial<Record<Permission, Answer>>,
  contacts: undefined as Contact[] | undefined,
  installed: ['com.whatsapp', 'com.whatsapp.w4b'] as WhatsApp[],
  bonded: [] as BluetoothDevice[],
  nearby: (isDemo ? [{ id: '00:11:22:33:44:55', name: 'Thermal printer' }] : []) as BluetoothDevice[],
  usbPrinters: [] as UsbPrinter[],
  pushToken: 'browser',
  openedWith: undefined as Message | undefined,
};

declare global {
  interface Window {
    phoneSetup?: Partial<typeof defaults>;
    phone: typeof phone;
  }
}

interface Events {
  push: Message;
  opened: Message;
}
type Handler = (value: never) => void;
const listeners: { event: string; handler: Handler }[] = [];

export const phone = {
  ...defaults,
  ...window.phoneSetup,
  log: [] as { what: string; with?: unknown }[],
  note(what: string, detail?: unknown) {
    phone.log.push({ what, with: detail });
  },
  on<E extends keyof Events>(event: E, handler: (value: Events[E]) => void) {
    const listener = { event, handler };
    listeners.push(listener);
    return () => {
      listeners.splice(listeners.indexOf(listener), 1);
    };
  },
  /** Simulates an event on the phone: `phone.emit('push', { title, body })`. */
  emit<E extends keyof Events>(event: E, value?: Events[E]) {
    for (const listener of [...listeners]) if (listener.event === event) listener.handler(value as never);
  },
};
window.phone = phone;
