/** Holds a row of a long list. A phone's screen reader goes by where rows stand. */
export const ListCell = undefined;
