package shownpush

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import org.json.JSONObject

private const val KEPT = 20

internal fun shownPushes(context: Context) = context.getSharedPreferences("shown_pushes", Context.MODE_PRIVATE)

/** Stores the text of each push message. When the user taps one that the system showed by itself, the app gets only its id. */
class PushReceiver : BroadcastReceiver() {
  override fun onReceive(context: Context, intent: Intent) {
    val extras = intent.extras ?: return
    val id = extras.getString("google.message_id") ?: return
    fun part(name: String) = extras.getString("gcm.notification.$name") ?: extras.getString("gcm.n.$name")
    if (part("title") == null && part("body") == null) return

    val message = JSONObject().put("title", part("title") ?: "").put("body", part("body") ?: "").putOpt("imageUrl", part("image"))
    val held = shownPushes(context)
    val edit = held.edit()
    if (held.all.size >= KEPT) edit.clear()
    edit.putString(id, message.toString()).apply()
  }
}
