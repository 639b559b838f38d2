package app.talvora.web;

import android.webkit.ServiceWorkerClient;
import android.webkit.ServiceWorkerController;
import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebView;
import androidx.webkit.WebViewFeature;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

@CapacitorPlugin(name = "WebViewServiceWorkers")
public class WebViewServiceWorkersPlugin extends Half {

    @PluginMethod
    public void setWebContentsDebugging(PluginCall call) {
        getActivity().runOnUiThread(() -> {
            WebView.setWebContentsDebuggingEnabled(call.getBoolean("enabled", false));
            call.resolve();
        });
    }

    @PluginMethod
    public void isFeatureSupported(PluginCall call) {
        call.resolve(new JSObject().put("supported", WebViewFeature.isFeatureSupported(call.getString("feature"))));
    }

    @PluginMethod
    public void setClient(PluginCall call) {
        ServiceWorkerClient client = new ServiceWorkerClient() {
            @Override
            public WebResourceResponse shouldInterceptRequest(WebResourceRequest request) {
                JSObject told = new JSObject().put("method", request.getMethod()).put("url", request.getUrl().toString());
                notifyListeners("request", told);
                // There is one client for all, and the app's own files come by it.
                return getBridge().getLocalServer().shouldInterceptRequest(request);
            }
        };
        getActivity().runOnUiThread(() -> {
            ServiceWorkerController.getInstance().setServiceWorkerClient(client);
            call.resolve();
        });
    }
}
