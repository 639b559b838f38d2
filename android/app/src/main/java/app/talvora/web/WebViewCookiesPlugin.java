package app.talvora.web;

import android.net.Uri;
import android.webkit.CookieManager;
import android.webkit.WebStorage;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.ArrayList;
import java.util.Arrays;
import java.util.LinkedHashSet;
import java.util.List;
import java.util.Set;
import java.util.function.Consumer;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

@CapacitorPlugin(name = "WebViewCookies")
public class WebViewCookiesPlugin extends Half {

    /** By this one, the airline at a developer's desk tells one phone from the other. */
    private static final String BROWSER_AT_DESK = "airline";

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
        setAll(call.getString("url"), cookies, true, areSet -> {
            if (areSet) call.resolve();
            else call.reject("The web view has refused a cookie");
        });
    }

    @PluginMethod
    public void get(PluginCall call) {
        String value = read(call.getString("url"), call.getString("name"));
        call.resolve(value == null ? new JSObject() : new JSObject().put("value", value));
    }

    /** The first cookie of that name; null when there is none. */
    private static String read(String url, String name) {
        String cookies = CookieManager.getInstance().getCookie(url);
        for (String cookie : cookies == null ? new String[0] : cookies.split("; ?")) {
            if (cookie.startsWith(name + "=")) return cookie.substring(name.length() + 1);
        }
        return null;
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
        setAll("https://" + domain.replaceFirst("^\\.", ""), cookies, true, areSet -> call.resolve());
    }

    /** The phone tells neither path nor domain of a cookie, so each of those that the site can have chosen for itself is ended. */
    @PluginMethod
    public void forgetSite(PluginCall call) {
        Uri url = Uri.parse(call.getString("url"));
        WebStorage.getInstance().deleteOrigin(url.getScheme() + "://" + url.getAuthority());
        String known = CookieManager.getInstance().getCookie(url.toString());
        List<String> ended = new ArrayList<>();
        for (String cookie : known == null ? new String[0] : known.split("; ?")) {
            String name = cookie.split("=", 2)[0];
            String path = "";
            for (String folder : ("" + url.getPath()).split("/")) {
                path += folder;
                // For a cookie, "/account" and "/account/" are two paths.
                for (String own : new LinkedHashSet<>(Arrays.asList(path.isEmpty() ? "/" : path, path + "/"))) {
                    String end = "=; Path=" + own + "; Secure; Max-Age=0";
                    ended.add(name + end);
                    ended.add(name + end + "; Domain=" + url.getHost());
                }
                path += "/";
            }
        }
        // Some can't have been chosen. The web view refuses those.
        setAll(url.toString(), ended, true, areSet -> call.resolve());
    }

    @PluginMethod
    public void clear(PluginCall call) throws JSONException {
        Set<String> origins = new LinkedHashSet<>();
        JSONArray given = call.getArray("origins");
        for (int place = 0; place < given.length(); place++) origins.add(given.getString(place));
        String server = getBridge().getServerUrl();
        String own = server == null ? getBridge().getLocalUrl() : server;
        String browser = server == null ? null : read(server, BROWSER_AT_DESK);
        getActivity().runOnUiThread(() ->
            CookieManager.getInstance().removeAllCookies(anyRemoved -> {
                if (browser != null) {
                    String domain = Uri.parse(server).getHost().replaceFirst("^app\\.", "");
                    CookieManager.getInstance().setCookie(server, BROWSER_AT_DESK + "=" + browser + "; Domain=" + domain + "; Path=/");
                }
                CookieManager.getInstance().flush();
                WebStorage storage = WebStorage.getInstance();
                storage.getOrigins(stored -> {
                    for (Object origin : stored.keySet()) origins.add(String.valueOf(origin));
                    // In the app's own, bookings and passes are kept.
                    origins.removeIf(origin -> origin.startsWith(own));
                    for (String origin : origins) storage.deleteOrigin(origin);
                    new KeptByPages(getContext(), origins, call::resolve).clear();
                });
            })
        );
    }

    private static String write(String name, String value, String domain, String path) {
        return name + "=" + value + "; Domain=" + domain + "; Path=" + path + "; Secure";
    }

    /**
     * Tells whether all are set, once the last one is: the page that needs them loads right after that. One that the web view refuses keeps
     * no other.
     */
    private static void setAll(String url, List<String> cookies, boolean areSet, Consumer<Boolean> tell) {
        if (cookies.isEmpty()) {
            tell.accept(areSet);
            return;
        }
        String next = cookies.remove(0);
        CookieManager.getInstance().setCookie(url, next, isSet -> setAll(url, cookies, areSet && isSet, tell));
    }
}
