package shownpush

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import org.json.JSONArray
import org.json.JSONObject

private const val KEPT = 20
private const val KEY = "pushes"

private fun storage(context: Context) = context.getSharedPreferences("shown_pushes", Context.MODE_PRIVATE)

/** Returns the latest push messages, oldest first. */
internal fun shownPushes(context: Context): List<JSONObject> {
  val pushes = JSONArray(storage(context).getString(KEY, "[]"))
  return List(pushes.length()) { pushes.getJSONObject(it) }
}

/** Stores the text of each push message. When the user taps one that the system showed by itself, the app gets only its id. */
class PushReceiver : BroadcastReceiver() {
  override fun onReceive(context: Context, intent: Intent) {
    val extras = intent.extras ?: return
    val id = extras.getString("google.message_id") ?: return
    fun part(name: String) = extras.getString("gcm.notification.$name") ?: extras.getString("gcm.n.$name")
    if (part("title") == null && part("body") == null) return

    val push = JSONObject().put("id", id).putOpt("title", part("title")).putOpt("body", part("body")).putOpt("imageUrl", part("image"))
    val pushes = JSONArray((shownPushes(context) + push).takeLast(KEPT))
    storage(context).edit().putString(KEY, pushes.toString()).apply()
  }
}
