package app.talvora.web;

import android.webkit.CookieManager;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.ArrayList;
import java.util.List;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

@CapacitorPlugin(name = "WebViewCookies")
public class WebViewCookiesPlugin extends Half {

    @PluginMethod
    public void set(PluginCall call) throws JSONException {
        JSONArray given = call.getArray("cookies");
        List<String> cookies = new ArrayList<>();
        for (int place = 0; place < given.length(); place++) {
            JSONObject cookie = given.getJSONObject(place);
            String value = cookie.getString("value");
            // Behind it, the cookie's own fields begin.
            if (value.matches("(?s).*[;\r\n].*")) {
                call.reject("This can't stand in a cookie");
                return;
            }
            cookies.add(write(cookie.getString("name"), value, cookie.getString("domain"), cookie.getString("path")));
        }
        setAll(call, call.getString("url"), cookies);
    }

    @PluginMethod
    public void get(PluginCall call) {
        String cookies = CookieManager.getInstance().getCookie(call.getString("url"));
        String start = call.getString("name") + "=";
        JSObject answer = new JSObject();
        for (String cookie : cookies == null ? new String[0] : cookies.split("; ?")) {
            if (!answer.has("value") && cookie.startsWith(start)) answer.put("value", cookie.substring(start.length()));
        }
        call.resolve(answer);
    }

    /** By setting ones that have ended: there is no other way. */
    @PluginMethod
    public void remove(PluginCall call) throws JSONException {
        String domain = call.getString("domain");
        JSONArray names = call.getArray("names");
        List<String> cookies = new ArrayList<>();
        for (int place = 0; place < names.length(); place++) {
            cookies.add(write(names.getString(place), "", domain, "/") + "; Max-Age=0");
        }
        setAll(call, "https://" + domain.replaceFirst("^\\.", ""), cookies);
    }

    private static String write(String name, String value, String domain, String path) {
        return name + "=" + value + "; Domain=" + domain + "; Path=" + path + "; Secure";
    }

    /** Answers when the last one is set: the page that needs them loads right after that. */
    private static void setAll(PluginCall call, String url, List<String> cookies) {
        if (cookies.isEmpty()) {
            call.resolve();
            return;
        }
        String next = cookies.remove(0);
        CookieManager.getInstance().setCookie(url, next, isSet -> {
            if (isSet) setAll(call, url, cookies);
            else call.reject("The web view has refused the cookie");
        });
    }
}
