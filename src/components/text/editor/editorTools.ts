import { type Content, type Editor, isNodeSelection } from '@tiptap/core'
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
import BackgroundIcon from '~icons/tabler/highlight'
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
import { getStyleValue, withStyleValue } from './blockStyle'

export interface EditorTool {
  name: string
  icon: Component
  act: (editor: Editor) => unknown
  /** Returns whether the text at the cursor has this formatting. */
  isOn?: (editor: Editor) => boolean
}

/** Inserts content at the cursor, or after a selected picture, which it would otherwise replace. */
export function insert(editor: Editor, content: Content) {
  const { selection } = editor.state
  const position = isNodeSelection(selection) ? selection.to : selection
  return editor.chain().focus().insertContentAt(position, content).run()
}

const createMarkTool = (name: string, icon: Component, type: string): EditorTool => ({
  name,
  icon,
  act: (editor) => editor.chain().focus().toggleMark(type).run(),
  isOn: (editor) => editor.isActive(type),
})

/** Tool for superscript or subscript. It removes the other one (`other`), because a text can't be both. */
const createScriptTool = (
  name: string,
  icon: Component,
  type: string,
  other: string,
): EditorTool => ({
  ...createMarkTool(name, icon, type),
  act: (editor) => editor.chain().focus().unsetMark(other).toggleMark(type).run(),
})

const createColourTool = (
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

/** Returns the `style` of the first selected paragraph, or of the paragraph with the cursor. */
function getSelectedStyle({ state: { doc, selection } }: Editor) {
  const styles: (string | null)[] = []
  doc.nodesBetween(selection.from, selection.to, (node) => {
    if (node.isTextblock) styles.push(node.attrs.style as string | null)
  })
  return styles[0]
}

/** Changes one CSS property of every selected paragraph. `getValue` returns the new value; undefined removes it. */
const changeStyle = (
  editor: Editor,
  property: string,
  getValue: (oldValue?: string) => string | undefined,
) =>
  editor
    .chain()
    .focus()
    .command(({ tr }) => {
      const { from, to } = tr.selection
      tr.doc.nodesBetween(from, to, (node, position) => {
        if (!node.isTextblock) return
        const style = node.attrs.style as string | null
        const value = getValue(getStyleValue(style, property))
        tr.setNodeAttribute(position, 'style', withStyleValue(style, property, value))
      })
      return true
    })
    .run()

const createBlockStyleTool = (
  name: string,
  icon: Component,
  property: string,
  value: string,
): EditorTool => {
  const isOn = (editor: Editor) => getStyleValue(getSelectedStyle(editor), property) === value
  return {
    name,
    icon,
    isOn,
    act(editor) {
      const isActive = isOn(editor)
      changeStyle(editor, property, () => (isActive ? undefined : value))
    },
  }
}

const createHeadingTool = (level: 1 | 2 | 3, icon: Component): EditorTool => ({
  name: `${['大', '中', '小'][level - 1]}标题`,
  icon,
  act: (editor) => editor.chain().focus().toggleHeading({ level }).run(),
  isOn: (editor) => editor.isActive('heading', { level }),
})

const createListTool = (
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

const indentStepEm = 2
/** Font size of a text in px, `--font-title`. Other editors indent in px. */
const textSizePx = 17
/** Changes the indentation: of a list item by one level, of any other paragraph by two characters. */
function indent(editor: Editor, steps: 1 | -1) {
  const item = ['listItem', 'taskItem'].find((type) => editor.isActive(type))
  if (item && steps > 0) return editor.chain().focus().sinkListItem(item).run()
  if (item) return editor.chain().focus().liftListItem(item).run()
  return changeStyle(editor, 'padding-left', (before = '0') => {
    const oldEms = parseFloat(before) / (before.endsWith('px') ? textSizePx : 1)
    const ems = Math.min(oldEms + steps * indentStepEm, 8 * indentStepEm)
    return ems > 0 ? `${ems}em` : undefined
  })
}

/** Tools for text and formatting, in toolbar order. After them, the editor adds those for media, undo and clearing. */
export const textTools: EditorTool[] = [
  createMarkTool('加粗', BoldIcon, 'bold'),
  createMarkTool('斜体', ItalicIcon, 'italic'),
  createMarkTool('下划线', UnderlineIcon, 'underline'),
  createMarkTool('删除线', StrikeIcon, 'strike'),
  createBlockStyleTool('左对齐', LeftIcon, 'text-align', 'left'),
  createBlockStyleTool('居中', CentreIcon, 'text-align', 'center'),
  createBlockStyleTool('右对齐', RightIcon, 'text-align', 'right'),
  createBlockStyleTool('两端对齐', JustifyIcon, 'text-align', 'justify'),
  createBlockStyleTool('行距', LineHeightIcon, 'line-height', '2'),
  createBlockStyleTool('段前距', AboveIcon, 'margin-top', '20px'),
  createBlockStyleTool('段后距', BelowIcon, 'margin-bottom', '20px'),
  createColourTool('红字', ColourIcon, 'color', articleColours.redText),
  createColourTool('绿底', BackgroundIcon, 'backgroundColor', articleColours.greenGround),
  {
    name: '日期',
    icon: DateIcon,
    act: (editor) => insert(editor, dayjs(today()).format('YYYY/M/D')),
  },
  createListTool('清单', ChecksIcon, 'taskList', 'toggleTaskList'),
  createListTool('编号', NumbersIcon, 'orderedList', 'toggleOrderedList'),
  createListTool('列表', BulletsIcon, 'bulletList', 'toggleBulletList'),
  { name: '减少缩进', icon: LessIcon, act: (editor) => indent(editor, -1) },
  { name: '增加缩进', icon: MoreIcon, act: (editor) => indent(editor, 1) },
  createHeadingTool(1, H1Icon),
  createHeadingTool(2, H2Icon),
  createHeadingTool(3, H3Icon),
  createScriptTool('下标', SubIcon, 'subscript', 'superscript'),
  createScriptTool('上标', SuperIcon, 'superscript', 'subscript'),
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
  isActive?: boolean
  act: () => unknown
}
