import { Editor } from '@tiptap/core'
import { expect, test, vi } from 'vitest'
import { getStyleValue, withStyleValue } from './blockStyle'
import { editorKit } from './editorKit'
import { readEditorText, removeLocalPictures, toEditorHtml } from './editorText'
import { insert, textTools } from './editorTools'

// The sanitizer needs DOM functions that the test environment doesn't have.
vi.mock('../cleanHtml', () => ({
  cleanHtml: (html: string) => document.createRange().createContextualFragment(html),
  cleanHtmlText: (html: string) => html,
}))

const edit = (html: string) => new Editor({ extensions: editorKit, content: toEditorHtml(html) })
const tap = (editor: Editor, name: string) =>
  textTools.find((tool) => tool.name === name)!.act(editor)

test('an edit keeps the formatting from other editors, but removes script links', () => {
  const editor = edit(`<p style="margin: 10px">一<span style="font-size: 20px">二</span></p>
    <table width="90%"><tr><td width="120" colspan="2">格</td></tr></table>
    <p><a href="https://a.example/b">去</a><a href="javascript:alert(1)">坏</a></p>
    <p><img src="/a.jpg" width="200" alt="http://a.example/film.mp4"></p>
    <p><img src="data:image/png;base64,iVBO"></p>
    <video src="/b.mp4"></video><video><source src="/c.mp4"></video>`)
  editor.commands.insertContentAt(1, '新')
  const text = readEditorText(editor)
  for (const part of [
    '<p style="margin: 10px;">新一',
    'font-size: 20px',
    'width="90%"',
    'width="120"',
    'colspan="2"',
    'href="https://a.example/b"',
    'width="200"',
    'alt="http://a.example/film.mp4"',
    'src="data:image/png;base64,iVBO"',
    'src="/b.mp4"',
    'src="/c.mp4"',
  ])
    expect(text).toContain(part)
  expect(text).not.toContain('javascript')
})

test.each(['<p>一</p><p><br></p><p>二</p>', '<p><br></p>', '<h2><br></h2>'])(
  'doesn’t change the empty lines in %s',
  (html) => expect(readEditorText(edit(html))).toBe(html),
)

test.each([
  ['<font color="red" size="5">红</font>', 'color: red; font-size: x-large'],
  ['<p><strong style="color: red">红</strong></p>', '<span style="color: red;"><strong>'],
  ['<table><caption>表</caption><tr><td>格</td></tr></table>', '<p>新表</p><table'],
  ['<center>标题</center>', '<div align="center"><p>新标题</p></div>'],
  ['<p align="right">日期</p>', '<p align="right">'],
  [
    '<section style="background: green"><p>白字</p></section>',
    '<div style="background: green;"><p>',
  ],
  [
    '<ul><li><div style="color: red">项</div></li></ul>',
    '<li><p><span style="color: red;">新项</span></p></li>',
  ],
  ['<font style="color: red">红</font>', 'color: red'],
  ['<p>听</p><audio controls><source src="/a.mp3"></audio>', '<audio src="/a.mp3"'],
  ['<table><col width="50%"><tr><td>格</td></tr></table>', '<col style="min-width: 25px;">'],
])('an edit keeps the formatting of %s', (html, storedPart) => {
  const editor = edit(html)
  editor.commands.setTextSelection(1)
  editor.commands.insertContent('新')
  expect(readEditorText(editor)).toContain(storedPart)
})

test('an edit keeps the line breaks of a text that was typed into a plain text field', () => {
  const editor = edit('一\n二')
  editor.commands.insertContentAt(1, '新')
  expect(readEditorText(editor)).toBe('<p>新一<br>二</p>')
})

test('toolbar buttons apply and remove their formatting without changing other styles', () => {
  const editor = edit('<p style="margin: 10px">稻</p>')
  editor.commands.selectAll()
  tap(editor, '左对齐')
  tap(editor, '居中')
  tap(editor, '行距')
  tap(editor, '增加缩进')
  tap(editor, '红字')
  expect(readEditorText(editor)).toBe(
    '<p style="margin: 10px; text-align: center; line-height: 2; padding-left: 2em;">' +
      '<span style="color: #F92672;">稻</span></p>',
  )
  for (const name of ['居中', '行距', '减少缩进', '减少缩进', '红字']) tap(editor, name)
  expect(readEditorText(editor)).toBe('<p style="margin: 10px;">稻</p>')
})

test('new content keeps a selected picture', () => {
  const editor = edit('<p>一<img src="/a.jpg">二</p>')
  editor.commands.setNodeSelection(2)
  insert(editor, { type: 'image', attrs: { src: '/b.jpg' } })
  expect(readEditorText(editor)).toBe('<p>一<img src="/a.jpg"><img src="/b.jpg">二</p>')
})

test('an indentation in px shrinks by two characters', () => {
  const editor = edit('<p style="padding-left: 68px">稻</p>')
  tap(editor, '减少缩进')
  expect(readEditorText(editor)).toBe('<p style="padding-left: 2em;">稻</p>')
})

test('indents a checklist item below the previous one', () => {
  const editor = edit('')
  tap(editor, '清单')
  editor.chain().insertContent('一').splitListItem('taskItem').insertContent('二').run()
  tap(editor, '增加缩进')
  expect(readEditorText(editor)).toMatch(/一<\/p><ul data-type="taskList"><li [^>]*><p>二/)
})

test('removes only those pasted pictures that no server has', () => {
  const storable = '<p>一<img src="https://a.example/b.jpg"><img src="/c.jpg"></p>'
  expect(removeLocalPictures(storable)).toBe(storable)
  const local = '<img src="file:///C:/d.png"><img src="blob:e"><img src="data:image/png,f">'
  expect(removeLocalPictures(local + storable)).toBe(storable)
})

test('reads and removes one property of a style attribute', () => {
  const style = 'max-width: 9px;Width:1px; background:url(a)'
  expect(getStyleValue(style, 'width')).toBe('1px')
  expect(withStyleValue(style, 'width', undefined)).toBe('max-width: 9px; background:url(a)')
  expect(withStyleValue(null, 'width', undefined)).toBeNull()
})
