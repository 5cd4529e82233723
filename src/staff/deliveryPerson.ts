/** What a delivery person may do, in the service's groups and order. */
export type GroupPermissions = Record<string, Record<string, boolean>>;

/** A customer as one delivery person's list shows it. */
export type CustomerToAssign = {
  id: number;
  name: string;
  address: string;
  is_assign_db: boolean;
  /** Everybody who goes there. */
  assigned_db: { name: string }[];
};
