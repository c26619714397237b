import type { Editor } from '@tiptap/core'
import dayjs from 'dayjs'
import type { Component } from 'vue'
import { articleColours } from '@/styles/drawnColours'
import { today } from '@/utils/recordTimes'
import CentreIcon from '~icons/tabler/align-center'
import JustifyIcon from '~icons/tabler/align-justified'
import LeftIcon from '~icons/tabler/align-left'
import RightIcon from '~icons/tabler/align-right'
import UndoIcon from '~icons/tabler/arrow-back-up'
import RedoIcon from '~icons/tabler/arrow-forward-up'
import BoldIcon from '~icons/tabler/bold'
import DateIcon from '~icons/tabler/calendar'
import H1Icon from '~icons/tabler/h-1'
import H2Icon from '~icons/tabler/h-2'
import H3Icon from '~icons/tabler/h-3'
import GroundIcon from '~icons/tabler/highlight'
import LessIcon from '~icons/tabler/indent-decrease'
import MoreIcon from '~icons/tabler/indent-increase'
import ItalicIcon from '~icons/tabler/italic'
import LineHeightIcon from '~icons/tabler/line-height'
import BulletsIcon from '~icons/tabler/list'
import ChecksIcon from '~icons/tabler/list-check'
import NumbersIcon from '~icons/tabler/list-numbers'
import BelowIcon from '~icons/tabler/row-insert-bottom'
import AboveIcon from '~icons/tabler/row-insert-top'
import DividerIcon from '~icons/tabler/separator-horizontal'
import StrikeIcon from '~icons/tabler/strikethrough'
import SubIcon from '~icons/tabler/subscript'
import SuperIcon from '~icons/tabler/superscript'
import ColourIcon from '~icons/tabler/text-color'
import UnderlineIcon from '~icons/tabler/underline'
import { styleValue, withStyleValue } from './blockStyle'

export interface EditorTool {
  name: string
  icon: Component
  act: (editor: Editor) => unknown
  /** Whether the text at the cursor has this formatting. */
  isOn?: (editor: Editor) => boolean
}

const markTool = (name: string, icon: Component, type: string): EditorTool => ({
  name,
  icon,
  act: (editor) => editor.chain().focus().toggleMark(type).run(),
  isOn: (editor) => editor.isActive(type),
})

/** Superscript and subscript exclude each other. */
const scriptTool = (name: string, icon: Component, type: string, other: string): EditorTool => ({
  ...markTool(name, icon, type),
  act: (editor) => editor.chain().focus().unsetMark(other).toggleMark(type).run(),
})

const colourTool = (
  name: string,
  icon: Component,
  property: 'color' | 'backgroundColor',
  value: string,
): EditorTool => {
  const isOn = (editor: Editor) => editor.isActive('textStyle', { [property]: value })
  return {
    name,
    icon,
    isOn,
    act: (editor) =>
      editor
        .chain()
        .focus()
        .setMark('textStyle', { [property]: isOn(editor) ? null : value })
        .removeEmptyTextStyle()
        .run(),
  }
}

/** Returns the style of the first selected paragraph, or of the one at the cursor. */
function styleAt({ state: { doc, selection } }: Editor) {
  const styles: (string | null)[] = []
  doc.nodesBetween(selection.from, selection.to, (node) => {
    if (node.isTextblock) styles.push(node.attrs.style as string | null)
  })
  return styles[0]
}

/** Changes one property in the style of every selected paragraph. */
const restyle = (editor: Editor, property: string, next: (before?: string) => string | undefined) =>
  editor
    .chain()
    .focus()
    .command(({ tr }) => {
      const { from, to } = tr.selection
      tr.doc.nodesBetween(from, to, (node, at) => {
        if (!node.isTextblock) return
        const style = node.attrs.style as string | null
        const value = next(styleValue(style, property))
        tr.setNodeAttribute(at, 'style', withStyleValue(style, property, value))
      })
      return true
    })
    .run()

const blockStyleTool = (
  name: string,
  icon: Component,
  property: string,
  value: string,
): EditorTool => {
  const isOn = (editor: Editor) => styleValue(styleAt(editor), property) === value
  return {
    name,
    icon,
    isOn,
    act(editor) {
      const on = isOn(editor)
      restyle(editor, property, () => (on ? undefined : value))
    },
  }
}

const headingTool = (level: 1 | 2 | 3, icon: Component): EditorTool => ({
  name: `${['大', '中', '小'][level - 1]}标题`,
  icon,
  act: (editor) => editor.chain().focus().toggleHeading({ level }).run(),
  isOn: (editor) => editor.isActive('heading', { level }),
})

const listTool = (
  name: string,
  icon: Component,
  type: string,
  toggle: 'toggleTaskList' | 'toggleOrderedList' | 'toggleBulletList',
): EditorTool => ({
  name,
  icon,
  act: (editor) => editor.chain().focus()[toggle]().run(),
  isOn: (editor) => editor.isActive(type),
})

const indentStep = 2
/** Indents or outdents: a list item moves by one level, any other paragraph by two characters. */
function indent(editor: Editor, steps: 1 | -1) {
  const item = ['listItem', 'taskItem'].find((type) => editor.isActive(type))
  if (item && steps > 0) return editor.chain().focus().sinkListItem(item).run()
  if (item) return editor.chain().focus().liftListItem(item).run()
  return restyle(editor, 'padding-left', (before = '0') => {
    const ems = Math.min(parseFloat(before) + steps * indentStep, 8 * indentStep)
    return ems > 0 ? `${ems}em` : undefined
  })
}

/** Tools that change the text at the cursor, in toolbar order. Pictures, videos and clearing need a dialog. */
export const textTools: EditorTool[] = [
  markTool('加粗', BoldIcon, 'bold'),
  markTool('斜体', ItalicIcon, 'italic'),
  markTool('下划线', UnderlineIcon, 'underline'),
  markTool('删除线', StrikeIcon, 'strike'),
  blockStyleTool('左对齐', LeftIcon, 'text-align', 'left'),
  blockStyleTool('居中', CentreIcon, 'text-align', 'center'),
  blockStyleTool('右对齐', RightIcon, 'text-align', 'right'),
  blockStyleTool('两端对齐', JustifyIcon, 'text-align', 'justify'),
  blockStyleTool('行距', LineHeightIcon, 'line-height', '2'),
  blockStyleTool('段前距', AboveIcon, 'margin-top', '20px'),
  blockStyleTool('段后距', BelowIcon, 'margin-bottom', '20px'),
  colourTool('红字', ColourIcon, 'color', articleColours.redText),
  colourTool('绿底', GroundIcon, 'backgroundColor', articleColours.greenGround),
  {
    name: '日期',
    icon: DateIcon,
    act: (editor) => editor.chain().focus().insertContent(dayjs(today()).format('YYYY/M/D')).run(),
  },
  listTool('清单', ChecksIcon, 'taskList', 'toggleTaskList'),
  listTool('编号', NumbersIcon, 'orderedList', 'toggleOrderedList'),
  listTool('列表', BulletsIcon, 'bulletList', 'toggleBulletList'),
  { name: '减少缩进', icon: LessIcon, act: (editor) => indent(editor, -1) },
  { name: '增加缩进', icon: MoreIcon, act: (editor) => indent(editor, 1) },
  headingTool(1, H1Icon),
  headingTool(2, H2Icon),
  headingTool(3, H3Icon),
  scriptTool('下标', SubIcon, 'subscript', 'superscript'),
  scriptTool('上标', SuperIcon, 'superscript', 'subscript'),
  {
    name: '分割线',
    icon: DividerIcon,
    act: (editor) => editor.chain().focus().unsetAllMarks().setHorizontalRule().run(),
  },
]

export const historyTools: EditorTool[] = [
  { name: '撤销', icon: UndoIcon, act: (editor) => editor.chain().focus().undo().run() },
  { name: '重做', icon: RedoIcon, act: (editor) => editor.chain().focus().redo().run() },
]

/** Button of the toolbar. */
export interface BarTool {
  name: string
  icon: Component
  on?: boolean
  act: () => unknown
}
