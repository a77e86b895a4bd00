import { accepted } from '../answer.ts'
import { contents } from '../data/contents.ts'
import { miniAppPages } from '../web/miniAppPages.ts'
import { questionCategories, questions } from '../data/questions.ts'
import { slides } from '../data/slides.ts'
import { lookUp } from '../records.ts'
import { unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'

/** Texts that the bank writes for its users. */
export const contentPaths: Rows = {
  'GET cms/v1/default_pages_getPageById_*': {
    caller: 'build',
    answer: ({ host, rest }) => {
      const pages = { ...contents, ...miniAppPages(`http://${host}`) }
      const page = lookUp(pages, rest)
      if (!page) throw unexpected('1039', 'page', `one of ${Object.keys(pages)}`, rest)
      return accepted(page)
    },
  },
  'GET cms/v1/default_faqcategory_getActiveFaqCategory': {
    caller: 'build',
    answer: () => accepted(questionCategories),
  },
  'GET cms/v1/default_faqquestion_getActiveFaqQuestion': { caller: 'build', answer: () => accepted(questions) },
  'GET cms/v1/default_landingpages_getBlocks': {
    caller: 'build',
    answer: ({ host }) => accepted(slides(`http://${host}`)),
  },
}
