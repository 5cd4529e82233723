import { readFileSync } from 'node:fs';
import type { Database } from './database.ts';
import { saveFile } from './files.ts';

/** Returns a picture of the demo data by its name. They are PNG files, since Android phones don't display SVG. */
export const readDemoPicture = (name: string) => readFileSync(`service/pictures/${name}.png`);

export const saveDemoPicture = (db: Database, name: string) => saveFile(db, readDemoPicture(name), 'image/png', 'png');
