package com.vlmpay

import android.content.ContentValues
import android.net.Uri
import android.os.Build
import android.provider.MediaStore.Downloads.EXTERNAL_CONTENT_URI
import android.provider.MediaStore.MediaColumns.DISPLAY_NAME
import android.provider.MediaStore.MediaColumns.IS_PENDING
import android.provider.MediaStore.MediaColumns.MIME_TYPE
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** The phone's folder for downloads, in which users look for saved files. */
class Downloads : Module() {
  override fun definition() = ModuleDefinition {
    Name("Downloads")

    // Older phones need a permission for it. Returns the address of the copy, whose name gets a number if it is taken.
    if (Build.VERSION.SDK_INT >= 29) AsyncFunction("add") { file: Uri, name: String, type: String ->
      val files = requireNotNull(appContext.reactContext).contentResolver
      val entry = ContentValues()
      entry.put(DISPLAY_NAME, name)
      entry.put(MIME_TYPE, type)
      entry.put(IS_PENDING, 1) // hidden until it is complete
      val copy = requireNotNull(files.insert(EXTERNAL_CONTENT_URI, entry))
      try {
        requireNotNull(files.openInputStream(file)).use { from ->
          requireNotNull(files.openOutputStream(copy)).use { to -> from.copyTo(to) }
        }
        val whole = ContentValues()
        whole.put(IS_PENDING, 0)
        files.update(copy, whole, null, null)
      } catch (error: Exception) {
        files.delete(copy, null, null)
        throw error
      }
      copy.toString()
    }
  }
}
