package app.talvora.web;

import android.net.Uri;
import android.webkit.JsPromptResult;
import android.webkit.JsResult;
import android.webkit.PermissionRequest;
import android.webkit.ValueCallback;
import android.webkit.WebChromeClient;
import android.webkit.WebView;
import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import org.json.JSONArray;

/** Answers what a hosted page wants of the browser around it. */
final class HostedChromeClient extends WebChromeClient {

    private final HostedView view;
    private final WebChromeClient files;

    HostedChromeClient(HostedView view, WebChromeClient files) {
        this.view = view;
        this.files = files;
    }

    @Override
    public void onProgressChanged(WebView web, int percent) {
        view.loads.progress(percent);
    }

    @Override
    public void onPermissionRequest(PermissionRequest request) {
        JSObject wanted = new JSObject().put("resources", JSArray.from(request.getResources()));
        view.app.hear("onPermissionRequest", wanted, answer -> {
            JSONArray allowed = answer instanceof JSONArray ? (JSONArray) answer : new JSONArray();
            String[] resources = new String[allowed.length()];
            for (int place = 0; place < resources.length; place++) resources[place] = allowed.optString(place);
            if (resources.length > 0) request.grant(resources);
            else request.deny();
        });
    }

    @Override
    public boolean onJsAlert(WebView web, String url, String message, JsResult result) {
        return refuseBox(result);
    }

    @Override
    public boolean onJsConfirm(WebView web, String url, String message, JsResult result) {
        return refuseBox(result);
    }

    @Override
    public boolean onJsPrompt(WebView web, String url, String message, String given, JsPromptResult result) {
        return refuseBox(result);
    }

    /**
     * Refuses a message box, unless the page may show one. Answers whether the page goes on without it; else the web view shows
     * its own.
     */
    private boolean refuseBox(JsResult result) {
        if (view.mayShowBox()) return false;
        result.cancel();
        return true;
    }

    @Override
    public boolean onShowFileChooser(WebView web, ValueCallback<Uri[]> chosen, FileChooserParams params) {
        return files.onShowFileChooser(web, chosen, params);
    }
}
