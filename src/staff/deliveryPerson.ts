/** The permissions of a delivery person by group, in the service's order. */
export type GroupPermissions = Record<string, Record<string, boolean>>;

/** A customer in the list that assigns customers to a delivery person. */
export type CustomerToAssign = {
  id: number;
  name: string;
  address: string;
  is_assign_db: boolean;
  /** All delivery persons of this customer. */
  assigned_db: { name: string }[];
};
