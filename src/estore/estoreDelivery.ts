/** What is counted on the side of the online store's deliveries; the titles are the last part of their text keys too. */
export const countLooks = {
  'Pending Delivery': { backgroundColor: '#fad6af', iconColor: '#ff8400', iconName: 'alert-circle' },
};
export type CountTitle = keyof typeof countLooks;
