package app.talvora.web;

import android.net.Uri;
import android.webkit.PermissionRequest;
import android.webkit.ValueCallback;
import android.webkit.WebChromeClient;
import android.webkit.WebView;
import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import org.json.JSONArray;

/** What a hosted page wants of the browser around it. */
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
    public boolean onShowFileChooser(WebView web, ValueCallback<Uri[]> chosen, FileChooserParams params) {
        return files.onShowFileChooser(web, chosen, params);
    }
}
