import english from './en.json';

export type Table = { [name: string]: string | Table };
interface Language {
  /** The title and look of the tile in the language picker, which has the order of the list below. */
  title: string;
  symbol: string;
  ground: string;
  tint: string;
  /** Loads the table of texts, when the language is first used. English is always available. */
  load: () => Promise<{ default: Table }>;
}

export const languages = {
  hi: { title: 'हिंदी', symbol: 'अ', ground: '#D5EAF7', tint: '#0095D6', load: () => import('./hi.json') },
  en: { title: 'English', symbol: 'A', ground: '#D7F0DD', tint: '#28B65c', load: async () => ({ default: english }) },
  gujarati: { title: 'ગુજરાતી', symbol: 'અ', ground: '#E9D1FA', tint: '#9042EF', load: () => import('./gujarati.json') },
  marathi: { title: 'मराठी', symbol: 'अ', ground: '#FCD8D2', tint: '#E54529', load: () => import('./marathi.json') },
  punjabi: { title: 'ਪੰਜਾਬੀ', symbol: 'ਅ', ground: '#FFF0D4', tint: '#FFBC4A', load: () => import('./punjabi.json') },
  tamil: { title: 'தமிழ்', symbol: 'அ', ground: '#D1F0F3', tint: '#00BCC2', load: () => import('./tamil.json') },
  telugu: { title: 'తెలుగు', symbol: 'అ', ground: '#E5DBD9', tint: '#814C4C', load: () => import('./telugu.json') },
  hinglish: { title: 'Hinglish', symbol: 'H', ground: '#E9D1FA', tint: '#9042EF', load: () => import('./hinglish.json') },
  odia: { title: 'ଓଡିଆ', symbol: 'କ', ground: '#D9F39D', tint: '#415E08', load: () => import('./odia.json') },
} satisfies Record<string, Language>;
