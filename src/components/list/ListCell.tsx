/** The element around each row of a long list. Only browsers need one: screen readers on phones go by the position on the screen. */
export const ListCell = undefined;
