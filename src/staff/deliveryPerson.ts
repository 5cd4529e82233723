/** What a delivery person may do, in the service's groups and order. */
export type GroupPermissions = Record<string, Record<string, boolean>>;

/** The rights that are on, as they are saved. */
export const grantedKeys = (groups: GroupPermissions) =>
  Object.values(groups).flatMap((rights) => Object.keys(rights).filter((key) => rights[key]));

/** A customer as one delivery person's list shows it. */
export type CustomerToAssign = {
  id: number;
  name: string;
  address: string;
  is_assign_db: boolean;
  /** Everybody who goes there. */
  assigned_db: { name: string }[];
};
