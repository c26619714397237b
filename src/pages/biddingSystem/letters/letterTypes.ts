import type { Component } from 'vue'
import ComplaintIcon from '~icons/tabler/alert-circle'
import SuggestionIcon from '~icons/tabler/bulb'
import QuestionIcon from '~icons/tabler/help-circle'

interface LetterType {
  lx: string
  name: string
  /** Invitation shown on the type's card. */
  invitationText: string
  /** Noun for the letter's content, used in the notice before writing. */
  word: string
  icon: Component
}

export const letterTypes: LetterType[] = [
  {
    lx: '1',
    name: '意见建议',
    invitationText: '倾听您的声音，珍视您的意见。',
    word: '建议',
    icon: SuggestionIcon,
  },
  {
    lx: '2',
    name: '投诉请求',
    invitationText: '您的投诉，是我们服务的镜子。',
    word: '投诉',
    icon: ComplaintIcon,
  },
  {
    lx: '3',
    name: '提问答疑',
    invitationText: '您的问题告诉我，我来为您解答！',
    word: '问题',
    icon: QuestionIcon,
  },
]

const ownLetterTypeNames: Partial<Record<string, string>> = {
  1: '意见建议',
  2: '投诉请求',
  3: '我要提问',
}

/** Returns the type name shown on the user's own letters. */
export const getOwnLetterTypeName = (lx: string | number) => ownLetterTypeNames[lx] ?? '仲裁纠纷'
