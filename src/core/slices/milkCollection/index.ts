/*
 * Joins the reducers for buying milk into one state, each under its own name. Every action is
 * passed to all of them.
 */
import { combineReducers } from 'redux';
import { buyMilkDetailReport } from './buyMilkDetailReport';
import { buyMilkReport } from './buyMilkReport';
import { mcPaymentDate } from './mcPaymentDate';
import { mcRates } from './mcRates';
import { paymentReport } from './paymentReport';
import { sellers } from './sellers';

export const milkCollection = combineReducers({
  sellers,
  mcRates,
  buyMilkReport,
  buyMilkDetailReport,
  paymentReport,
  mcPaymentDate,
});
