/** In each file of tests that open pages: they come from what `browser.ts` has started, and are closed at the end. */
import { chromium } from 'playwright-core'
import { afterAll, inject } from 'vitest'
import { closePages, origin } from '../../tools/lib/page.ts'

origin.program = async () => inject('program')
origin.browser = () => chromium.connect(inject('browser'))
afterAll(closePages)
