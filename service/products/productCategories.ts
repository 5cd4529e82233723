/*
 * Lets a dairy list, add, change and delete its product categories. The routes that write check a
 * permission first. Adding and changing share one reader for the body and one answer, which is
 * read back from the database after the write. Changes that also touch the order of the categories
 * run in a transaction, so that the list is not left half reordered.
 */
import type { Context as Call } from 'hono';
import type { ProductCategoryRecord } from '../../src/core/slices/productCategories.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { fileUrl, savePicture } from '../files.ts';
import { type Body, flag, ifGiven, readBody, text } from '../input.ts';
import { moveTo, nextPosition, pathId, readPosition } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { needsPermission } from '../session.ts';

interface CategoryRow {
  id: number;
  name: string;
  position: number;
  image: string;
  show_on_cust_app: 0 | 1;
}

/**
 * The stored image name is left out of the record, and the client gets its address instead.
 */
const listCategories = (db: Database, c: Call<Env>): ProductCategoryRecord[] =>
  db
    .all<CategoryRow>(
      'SELECT id, name, position, image, show_on_cust_app FROM product_category WHERE dairy_id = ? ORDER BY position',
      c.var.user.dairy_id,
    )
    .map(({ image, show_on_cust_app, ...row }) => ({
      ...row,
      show_on_cust_app: Boolean(show_on_cust_app),
      category_image_url: fileUrl(c, image),
    }));

const readCategory = (db: Database, body: Body) => ({
  name: ifGiven(body.name, (value) => text(value, 'Category name', { min: 2, max: 100 })),
  show_on_cust_app: ifGiven(body.show_on_cust_app, flag),
  image: savePicture(db, body.avatar),
});

export const productCategories = ({ db }: Context) => {
  // Looks the category up in the full list, so the client gets the same form as from the list
  // route, with the saved values. JSON leaves out the message if there is none.
  const respond = (c: Call<Env>, id: number, message?: string) =>
    c.json({ error: false, product_category: listCategories(db, c).find((category) => category.id === id), message });

  return routes()
    .get('/api/v1/product_categories', (c) => c.json({ product_categories: listCategories(db, c) }))
    .post('/api/v1/product_categories', refusesWith('errors'), needsPermission('can_add_product'), async (c) => {
      const { dairy_id } = c.var.user;
      // The body comes last, so its values win. Without them, the name is read as an empty text
      // and the flag as false. A change has no such defaults, since there a missing field is not a
      // new value.
      const category = readCategory(db, { name: '', show_on_cust_app: false, ...(await readBody(c.req)) });
      // The dairy comes from the session and is set after the category's own fields.
      const id = db.insert('product_category', { ...category, dairy_id, position: nextPosition(db, 'product_category', dairy_id) });
      return respond(c, id);
    })
    .patch('/api/v1/product_categories/:id', refusesWith('errors'), needsPermission('can_edit_product'), async (c) => {
      const id = pathId(db, 'product_category', c);
      const body = await readBody(c.req);
      const category = readCategory(db, body);
      // Everything is read before the transaction begins, so input that fails here stops the
      // request before any row changes.
      const position = readPosition(body.position);
      db.transaction(() => {
        db.update('product_category', id, category);
        // Without a position the category stays where it is. 0 counts as none here, since the
        // delete route uses it for taking a category out of the order.
        if (position) moveTo(db, 'product_category', id, position);
      });
      return respond(c, id, 'Category updated');
    })
    .delete('/api/v1/product_categories/:id', refusesWith('errors'), needsPermission('can_delete_product'), (c) => {
      const id = pathId(db, 'product_category', c);
      // The row is moved while it still exists and deleted afterwards. If the delete fails, the
      // transaction undoes the move as well.
      db.transaction(() => {
        moveTo(db, 'product_category', id, 0);
        db.run('DELETE FROM product_category WHERE id = ?', id);
      });
      return c.json({ error: false });
    });
};
