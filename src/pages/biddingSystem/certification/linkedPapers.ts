import type { RecordFinders } from '@/app/featurePackage'

/** What was read from papers exists only on the way from their photos to the form: no link can bring it. */
const papers = {
  personInfo: async () => ({}),
  compyInfo: async () => ({}),
  blockList: async () => [],
}

export default {
  'pages/biddingSystem/home/authentication/renzhenStepNext': papers,
  'pages/biddingSystem/home/authentication/renzhenStep2': papers,
} satisfies RecordFinders
