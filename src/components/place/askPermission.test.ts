import { Capacitor } from '@capacitor/core'
import { beforeEach, expect, test, vi } from 'vitest'
import { dialogs } from '@/app/messages'
import { fake } from '@/device/facility'
import { permissions } from '@/device/permissions'
import { askPermission, mayLocate } from './askPermission'

beforeEach(() => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
})

test('if the location service is off, offers its settings instead of requesting the location permission', async () => {
  const openLocationSettings = vi.fn(async () => {})
  const isGranted = vi.fn(async () => false)
  fake(permissions, { isLocationServiceOn: async () => false, isGranted, openLocationSettings })
  for (const locationCheck of [() => askPermission('position'), mayLocate]) {
    expect(await locationCheck()).toBe(false)
    expect(dialogs).toHaveLength(1)
    dialogs[0]?.close(true)
    await vi.waitFor(() => expect(openLocationSettings).toHaveBeenCalled())
    openLocationSettings.mockClear()
  }
  expect(isGranted).not.toHaveBeenCalled()
})

test('shows a reason while Android asks for a permission; after a refusal, offers to open the settings', async () => {
  const openAppSettings = vi.fn(async () => {})
  let noticeText: string | null = ''
  const request = async () => {
    noticeText = document.body.textContent
    return false
  }
  fake(permissions, { isGranted: async () => false, request, openAppSettings })
  expect(await askPermission('camera')).toBe(false)
  expect(noticeText).toContain('相机权限使用说明')
  expect(document.body.textContent).toBe('')
  dialogs[0]?.close(true)
  await vi.waitFor(() => expect(openAppSettings).toHaveBeenCalled())
})

test('in a browser without geolocation, mayLocate shows a dialog and returns false', async () => {
  dialogs.splice(0)
  fake(permissions, {})
  vi.mocked(Capacitor.getPlatform).mockReturnValue('web')
  vi.stubGlobal('navigator', {})
  expect(await mayLocate()).toBe(false)
  expect(dialogs[0]?.content).toBe('获取权限失败,请开启位置权限！')
  vi.unstubAllGlobals()
})
