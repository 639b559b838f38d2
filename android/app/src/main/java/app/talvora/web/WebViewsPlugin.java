package app.talvora.web;

import android.graphics.Color;
import android.view.MotionEvent;
import android.view.View;
import android.webkit.RenderProcessGoneDetail;
import android.webkit.WebView;
import app.talvora.Half;
import app.talvora.Streams;
import com.getcapacitor.BridgeWebChromeClient;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.WebViewListener;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.IOException;
import java.io.InputStream;
import java.nio.charset.StandardCharsets;
import java.util.ArrayList;
import java.util.Arrays;
import java.util.LinkedHashMap;
import java.util.List;
import java.util.Locale;
import java.util.Map;
import java.util.concurrent.Executor;
import java.util.concurrent.Executors;
import java.util.function.Consumer;
import org.json.JSONObject;

/**
 * The web views behind the app's own. That one gets all touches, and passes on those that its page leaves to them. Everything but
 * the saving of files happens on the main thread.
 */
@CapacitorPlugin(name = "WebViews")
public class WebViewsPlugin extends Half {

    private final Executor mainThread = work -> getActivity().runOnUiThread(work);
    private final Executor savingThread = Executors.newSingleThreadExecutor();
    /** The newest last. */
    private final Map<String, HostedView> views = new LinkedHashMap<>();
    private final Questions questions = new Questions();
    private TouchQueue<MotionEvent> touches = new TouchQueue<>();
    private boolean isPassingOn;
    /** Has to be there before the activity has started, or it can't ask for files. */
    private BridgeWebChromeClient files;

    private interface Use {
        JSObject of(HostedView view) throws Exception;
    }

    @Override
    public void load() {
        files = new BridgeWebChromeClient(getBridge());
        WebView appView = getBridge().getWebView();
        appView.setOnTouchListener((own, touch) -> take(touch, touch.getActionMasked() == MotionEvent.ACTION_DOWN));
        // With a screen reader, fingers only hover over the pages, from one to the other.
        appView.setOnHoverListener((own, hover) -> take(hover, true));
        // Whatever the app's page leaves free is as white as the page.
        ((View) appView.getParent()).setBackgroundColor(Color.WHITE);
        WebViewListener listener = new WebViewListener() {
            @Override
            public void onPageStarted(WebView own) {
                // The page that knew them has gone.
                destroyAll();
            }

            @Override
            public boolean onRenderProcessGone(WebView own, RenderProcessGoneDetail detail) {
                // Android ends it to save memory, and a hosted page can take it along. Then the app starts anew.
                getActivity().recreate();
                return true;
            }
        };
        // Once all plugins have loaded, Capacitor drops the listeners that it has by then.
        getBridge().executeOnMainThread(() -> getBridge().addWebViewListener(listener));
    }

    @Override
    protected void handleOnDestroy() {
        destroyAll();
    }

    @Override
    protected void handleOnPause() {
        views.values().forEach(view -> view.pause(true));
    }

    @Override
    protected void handleOnResume() {
        views.values().forEach(view -> view.pause(false));
    }

    private void destroyAll() {
        views.values().forEach(HostedView::destroy);
        views.clear();
        // A page that has gone may never say whom a touch was for, and the next ones would wait for that.
        touches = new TouchQueue<>();
        isPassingOn = false;
        showUppermost();
    }

    private void showUppermost() {
        HostedView uppermost = uppermost();
        for (HostedView view : views.values()) view.show(view == uppermost);
        getBridge().getWebView().setBackgroundColor(uppermost == null ? Color.WHITE : Color.TRANSPARENT);
    }

    /** Of all that the app's pages leave a place free for, the newest one covers the others. Null without any. */
    private HostedView uppermost() {
        HostedView uppermost = null;
        for (HostedView view : views.values()) if (view.isOpen()) uppermost = view;
        return uppermost;
    }

    private boolean take(MotionEvent touch, boolean isFirst) {
        if (isFirst) {
            HostedView view = uppermost();
            isPassingOn = view != null && view.covers(touch.getX(), touch.getY());
            if (isPassingOn) findReceiver(view, touch, touches.begin());
        }
        if (isPassingOn) touches.add(MotionEvent.obtain(touch));
        return isPassingOn;
    }

    /** A dialog, a loader or a message of the app may lie over the web view. Only the page knows. */
    private void findReceiver(HostedView view, MotionEvent touch, Consumer<Consumer<MotionEvent>> found) {
        WebView appView = getBridge().getWebView();
        float density = density();
        String question = String.format(
            Locale.ROOT,
            "document.elementFromPoint(%f, %f)?.id === %s",
            touch.getX() / density,
            touch.getY() / density,
            JSONObject.quote(view.place())
        );
        appView.evaluateJavascript(question, answer -> {
            boolean isFree = "true".equals(answer);
            found.accept(held -> {
                if (isFree) view.touch(held);
                else HostedView.pass(held, appView);
                held.recycle();
            });
        });
    }

    private float density() {
        return getContext().getResources().getDisplayMetrics().density;
    }

    /** Does nothing when the view has gone. */
    private void use(PluginCall call, Use use) {
        answer(call, mainThread, () -> {
            HostedView view = views.get(call.getString("view"));
            return view == null ? null : use.of(view);
        });
    }

    @PluginMethod
    public void create(PluginCall call) {
        String name = call.getString("view");
        HostedView.App app = (event, detail, answer) -> {
            JSObject message = new JSObject().put("view", name).put("event", event).put("detail", detail);
            if (answer != null) message.put("question", questions.ask(answer));
            notifyListeners("message", message);
        };
        answer(call, mainThread, () -> {
            WebView appView = getBridge().getWebView();
            views.put(name, new HostedView(getActivity(), appView, call.getData(), readPageScript(), files, app));
            return new JSObject().put("liesBehind", true);
        });
    }

    private String readPageScript() throws IOException {
        try (InputStream script = getContext().getAssets().open("web_view_page.js")) {
            return new String(Streams.readAll(script), StandardCharsets.UTF_8);
        }
    }

    @PluginMethod
    public void destroy(PluginCall call) {
        use(call, view -> {
            views.remove(call.getString("view"));
            view.destroy();
            showUppermost();
            getBridge().getWebView().requestFocus();
            return null;
        });
    }

    @PluginMethod
    public void move(PluginCall call) {
        use(call, view -> {
            List<Integer> edges = new ArrayList<>();
            for (String edge : Arrays.asList("x", "y", "width", "height")) {
                edges.add((int) Math.round(call.getData().getDouble(edge) * density()));
            }
            view.move(edges.get(0), edges.get(1), edges.get(2), edges.get(3), call.getBoolean("isOpen", false));
            showUppermost();
            return null;
        });
    }

    @PluginMethod
    public void load(PluginCall call) {
        use(call, view -> {
            view.load(call.getObject("content"));
            return null;
        });
    }

    @PluginMethod
    public void reload(PluginCall call) {
        use(call, view -> {
            view.reload();
            return null;
        });
    }

    @PluginMethod
    public void stop(PluginCall call) {
        use(call, view -> {
            view.stop();
            return null;
        });
    }

    @PluginMethod
    public void goBack(PluginCall call) {
        use(call, view -> {
            view.goBack();
            return null;
        });
    }

    @PluginMethod
    public void clearCache(PluginCall call) {
        use(call, view -> {
            view.clearCache();
            return null;
        });
    }

    @PluginMethod
    public void clearCertificateDecisions(PluginCall call) {
        use(call, view -> {
            view.clearCertificateDecisions();
            return null;
        });
    }

    @PluginMethod
    public void evaluate(PluginCall call) {
        use(call, view -> {
            view.evaluate(call.getString("script"), call.getArray("origins", null));
            return null;
        });
    }

    @PluginMethod
    public void readCertificate(PluginCall call) {
        use(call, view -> new JSObject().put("bytes", view.readCertificate()));
    }

    @PluginMethod
    public void saveMadeFile(PluginCall call) {
        String fileName = call.getString("fileName");
        getActivity().runOnUiThread(() -> {
            HostedView view = views.get(call.getString("view"));
            byte[] content = view == null ? null : view.readMadeFile(call.getString("url"));
            answer(call, savingThread, () -> {
                if (content == null) throw new IOException("The page's file can't be read");
                SavedFiles.save(getContext(), fileName, content);
                return null;
            });
        });
    }

    @PluginMethod
    public void answer(PluginCall call) {
        int question = call.getInt("question", 0);
        answer(call, mainThread, () -> {
            questions.answer(question, call.getData().opt("answer"));
            return null;
        });
    }
}
