package app.talvora.phone;

import android.content.Context;
import android.content.Intent;
import android.content.pm.ShortcutInfo;
import android.content.pm.ShortcutManager;
import android.graphics.drawable.Icon;
import app.talvora.Half;
import app.talvora.MainActivity;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.ArrayList;
import java.util.List;
import java.util.concurrent.Executor;
import java.util.concurrent.Executors;
import org.json.JSONArray;
import org.json.JSONObject;

@CapacitorPlugin(name = "HomeShortcuts")
public class HomeShortcutsPlugin extends Half {

    private static final String ACTION = "app.talvora.SHORTCUT";
    private static final String TYPE = "type";

    private final Executor thread = Executors.newSingleThreadExecutor();

    @PluginMethod
    public void setItems(PluginCall call) {
        answer(call, thread, () -> {
            Context context = getContext();
            JSONArray items = call.getArray("items");
            List<ShortcutInfo> shortcuts = new ArrayList<>();
            for (int place = 0; place < items.length(); place++) {
                JSONObject item = items.getJSONObject(place);
                String type = item.getString("type");
                int icon = context.getResources().getIdentifier(item.getString("icon"), "drawable", context.getPackageName());
                shortcuts.add(
                    new ShortcutInfo.Builder(context, type)
                        .setShortLabel(item.getString("title"))
                        .setIcon(Icon.createWithResource(context, icon))
                        .setIntent(new Intent(context, MainActivity.class).setAction(ACTION).putExtra(TYPE, type))
                        .setRank(place)
                        .build()
                );
            }
            context.getSystemService(ShortcutManager.class).setDynamicShortcuts(shortcuts);
            return null;
        });
    }

    /** Takes a shortcut. One that starts the app comes here, too, and waits for the page to listen. */
    @Override
    protected void handleOnNewIntent(Intent intent) {
        if (!ACTION.equals(intent.getAction())) return;
        notifyListeners("shortcut", new JSObject().put("type", intent.getStringExtra(TYPE)), true);
    }
}
