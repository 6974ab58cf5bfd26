import * as maskFilters from '../engine/view/base/filters/maskFilters.ts'
import { utils } from '../model/scriptWords.ts'

/** Map scripts find the masks in `Utils`, wherever there is something to see. */
Object.assign(utils, maskFilters)
