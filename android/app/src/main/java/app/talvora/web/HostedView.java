package app.talvora.web;

import android.annotation.SuppressLint;
import android.app.Activity;
import android.net.Uri;
import android.net.http.SslCertificate;
import android.os.Build;
import android.os.SystemClock;
import android.util.Base64;
import android.view.MotionEvent;
import android.view.View;
import android.view.ViewGroup;
import android.webkit.CookieManager;
import android.webkit.URLUtil;
import android.webkit.WebBackForwardList;
import android.webkit.WebChromeClient;
import android.webkit.WebHistoryItem;
import android.webkit.WebSettings;
import android.webkit.WebView;
import androidx.webkit.JavaScriptReplyProxy;
import androidx.webkit.WebMessageCompat;
import androidx.webkit.WebViewCompat;
import com.getcapacitor.JSObject;
import java.io.IOException;
import java.nio.charset.StandardCharsets;
import java.nio.file.Files;
import java.nio.file.Paths;
import java.security.cert.CertificateEncodingException;
import java.security.cert.X509Certificate;
import java.util.ArrayList;
import java.util.Collections;
import java.util.HashMap;
import java.util.HashSet;
import java.util.Iterator;
import java.util.List;
import java.util.Map;
import java.util.Set;
import java.util.function.BiConsumer;
import java.util.function.Consumer;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

/** One web view behind the app's own, which is transparent there. Everything here happens on the main thread. */
final class HostedView {

    interface App {
        /** Tells the app what has happened. Whoever wants to know what the app says to that gives an `answer`. */
        void hear(String event, JSObject detail, Consumer<Object> answer);
    }

    /** The name of the object by which `web_view_page.js` speaks to this class. */
    private static final String MESSAGES = "appMessages";
    private static final Set<String> EVERYWHERE = Collections.singleton("*");
    /** How far fingers move while they tap, in CSS pixels. */
    private static final int TAP = 12;
    /** How long after a touch the browser takes what a page does for people's wish, in milliseconds. */
    private static final int GESTURE = 5000;
    /** How many messages and questions a page may show without a tap between them. */
    private static final int BOXES = 3;

    final Activity activity;
    final App app;
    final PageLoads loads = new PageLoads((event, detail) -> tell(event, detail));
    private final View appView;
    private final JSObject options;
    private final String pageScript;
    /** The client that knows how files are chosen. */
    private final WebChromeClient files;
    /** The web view; none once its page has crashed. */
    private WebView web;
    private PageHistory history;
    private int left;
    private int top;
    private int width;
    private int height;
    /** Whether the app's page leaves the place free. */
    private boolean isOpen;
    private boolean isShown;
    /** The content that the app has loaded last. */
    private JSObject content = new JSObject();
    private boolean hasDocument;
    private int lastNavigation;
    private String madeFile = "";
    private byte[] madeContent;
    private int boxes;
    private float touchedX;
    private float touchedY;
    private long lastTouch;
    /** Whether a screen reader is on: what people choose with it reaches the page without a touch. */
    private boolean isReadAloud;

    HostedView(Activity activity, View appView, JSObject options, String pageScript, WebChromeClient files, App app)
        throws JSONException {
        this.activity = activity;
        this.appView = appView;
        this.options = options;
        this.pageScript = pageScript;
        this.files = files;
        this.app = app;
        start();
    }

    void tell(String event, JSObject detail) {
        app.hear(event, detail, null);
    }

    @SuppressLint("SetJavaScriptEnabled")
    private void start() throws JSONException {
        web = new WebView(activity);
        history = new PageHistory();
        WebSettings settings = web.getSettings();
        settings.setJavaScriptEnabled(true);
        settings.setDomStorageEnabled(true);
        settings.setAllowFileAccess(false);
        // Nobody would answer a page that asks where people are.
        settings.setGeolocationEnabled(false);
        settings.setUserAgentString(options.getString("userAgent"));
        // Pages made for a desk fit in, and people can look closer.
        settings.setUseWideViewPort(true);
        settings.setLoadWithOverviewMode(true);
        settings.setBuiltInZoomControls(true);
        settings.setDisplayZoomControls(false);
        // A bank's own page lies in a frame of the payment's.
        CookieManager.getInstance().setAcceptThirdPartyCookies(web, true);
        web.setWebViewClient(new HostedViewClient(this));
        web.setWebChromeClient(new HostedChromeClient(this, files));
        web.setDownloadListener((url, agent, disposition, type, length) -> offer(url, URLUtil.guessFileName(url, disposition, type)));
        // The insets are used up: the view's place has been cut to what keyboard and bars leave free.
        web.setOnApplyWindowInsetsListener((view, insets) -> insets);
        WebViewCompat.addWebMessageListener(web, MESSAGES, EVERYWHERE, this::hear);
        WebViewCompat.addDocumentStartJavaScript(web, pageScript, EVERYWHERE);
        Set<String> origins = new HashSet<>(texts(options.optJSONArray("origins")));
        for (String script : texts(options.optJSONArray("startScripts"))) {
            if (!origins.isEmpty()) WebViewCompat.addDocumentStartJavaScript(web, PageScripts.forTopDocument(script), origins);
        }
        ViewGroup parent = (ViewGroup) appView.getParent();
        parent.addView(web, parent.indexOfChild(appView), new ViewGroup.LayoutParams(width, height));
        lay();
    }

    private static List<String> texts(JSONArray array) throws JSONException {
        List<String> texts = new ArrayList<>();
        for (int place = 0; array != null && place < array.length(); place++) texts.add(array.getString(place));
        return texts;
    }

    void destroy() {
        if (web == null) return;
        ((ViewGroup) web.getParent()).removeView(web);
        web.destroy();
        web = null;
    }

    /** Notes that the page has crashed, and the view with it. Loaded again, it gets a new one. */
    void crash() {
        destroy();
        hasDocument = false;
        fail("", "CRASHED", "The page doesn't answer any more");
    }

    void fail(String url, String type, String description) {
        int index = web == null ? -1 : history.indexOf(web.copyBackForwardList().getCurrentIndex());
        loads.fail(url, index, type, description);
    }

    /** Moves the view: the place is in the pixels of the screen, from the corner of the app's own view. */
    void move(int left, int top, int width, int height, boolean isOpen) {
        this.left = left;
        this.top = top;
        this.width = width;
        this.height = height;
        this.isOpen = isOpen;
        lay();
    }

    boolean isOpen() {
        return isOpen;
    }

    void show(boolean isShown) {
        this.isShown = isShown;
        lay();
    }

    private void lay() {
        if (web == null) return;
        web.setX(appView.getX() + left);
        web.setY(appView.getY() + top);
        ViewGroup.LayoutParams size = web.getLayoutParams();
        size.width = width;
        size.height = height;
        web.setLayoutParams(size);
        web.setVisibility(isShown ? View.VISIBLE : View.INVISIBLE);
    }

    /** The id of the element in the app's page that leaves the view its place. */
    String place() {
        return options.getString("place");
    }

    boolean covers(float x, float y) {
        return isShown && x >= left && x < left + width && y >= top && y < top + height;
    }

    /** Takes a touch that the app's own view has got. */
    void touch(MotionEvent touch) {
        if (web == null) return;
        touch.offsetLocation(-left, -top);
        noteTap(touch);
        pass(touch, web);
    }

    private void noteTap(MotionEvent touch) {
        lastTouch = touch.getEventTime();
        switch (touch.getActionMasked()) {
            case MotionEvent.ACTION_DOWN:
                touchedX = touch.getX();
                touchedY = touch.getY();
                break;
            case MotionEvent.ACTION_UP:
                // A finger that has moved further has scrolled.
                double way = Math.hypot(touch.getX() - touchedX, touch.getY() - touchedY);
                if (way < TAP * activity.getResources().getDisplayMetrics().density) tellTap();
                break;
            case MotionEvent.ACTION_HOVER_ENTER:
                isReadAloud = true;
        }
    }

    private void tellTap() {
        boxes = 0;
        tell("onTap", new JSObject());
    }

    /**
     * Notes that the page does something for which the browser has seen people's hand. Without a touch that can have been it,
     * they have used a key, a switch or their voice.
     */
    void noteGesture() {
        if (isReadAloud || SystemClock.uptimeMillis() - lastTouch > GESTURE) tellTap();
    }

    /** Whether the page may show a message box. It could show one after the other, and nothing else can be tapped meanwhile. */
    boolean mayShowBox() {
        return ++boxes <= BOXES;
    }

    /** Passes a touch on. Whoever is touched also gets the keys. */
    static void pass(MotionEvent touch, WebView receiver) {
        switch (touch.getActionMasked()) {
            case MotionEvent.ACTION_HOVER_ENTER:
            case MotionEvent.ACTION_HOVER_MOVE:
            case MotionEvent.ACTION_HOVER_EXIT:
                receiver.onHoverEvent(touch);
                break;
            case MotionEvent.ACTION_DOWN:
                receiver.requestFocus();
            // And then it is a touch like any other.
            default:
                receiver.onTouchEvent(touch);
        }
    }

    void load(JSObject content) throws JSONException {
        this.content = content;
        if (web == null) start();
        open();
    }

    private void open() {
        hasDocument = false;
        lastNavigation++;
        if (content.has("file")) showFile(content.getString("file"));
        else if (content.has("html")) showText(content.getString("html"));
        else if ("POST".equals(content.getString("method"))) {
            web.postUrl(content.getString("url"), content.getString("body", "").getBytes(StandardCharsets.UTF_8));
        } else if (content.has("url")) web.loadUrl(content.getString("url"), headers(content.optJSONObject("headers")));
    }

    private void showFile(String address) {
        try {
            String path = address.startsWith("file:") ? Uri.parse(address).getPath() : address;
            showText(new String(Files.readAllBytes(Paths.get(path)), StandardCharsets.UTF_8));
        } catch (IOException none) {
            fail("", "FILE_NOT_FOUND", "The phone can't read the file");
        }
    }

    /** Shows a text as a document. Without a base, it has no origin and reaches no file. */
    private void showText(String html) {
        web.loadDataWithBaseURL(null, html, "text/html", "utf-8", null);
    }

    private static Map<String, String> headers(JSONObject given) {
        Map<String, String> headers = new HashMap<>();
        if (given == null) return headers;
        for (Iterator<String> names = given.keys(); names.hasNext(); ) {
            String name = names.next();
            headers.put(name, given.optString(name));
        }
        return headers;
    }

    void reload() throws JSONException {
        if (hasDocument) web.reload();
        else load(content);
    }

    /**
     * Gives people the page with their form back, when the answer to it hasn't come: sent again, the form might pay again. An answer
     * that is there stays.
     */
    void leaveLostAnswer() {
        if (web == null) return;
        int place = web.copyBackForwardList().getCurrentIndex();
        if (!loads.isLost()) tell("onLoadStop", new JSObject());
        else if (history.stepsBack(place) != 0 && history.holdsForm(place, loads.isUnsent())) goBack();
        // What the app itself has opened by a form comes by no other way.
        else if (history.stepsBack(place) == 0 || history.lastUrl().equals(content.getString("url"))) open();
        // The form may have arrived, and its page knows by now.
        else askToFollow(history.lastUrl(), null, false, () -> {});
    }

    void stop() {
        if (web != null) web.stopLoading();
    }

    void goBack() {
        int steps = web == null ? 0 : history.stepsBack(web.copyBackForwardList().getCurrentIndex());
        if (steps != 0) web.goBackOrForward(steps);
    }

    void clearCache() {
        if (web != null) web.clearCache(true);
    }

    void clearCertificateDecisions() {
        if (web != null) web.clearSslPreferences();
    }

    void pause(boolean isPaused) {
        if (web == null) return;
        if (isPaused) web.onPause();
        else web.onResume();
    }

    /** Runs a script. With `origins`, only if the document is one of theirs when the script runs. */
    void evaluate(String script, JSONArray origins) throws JSONException {
        if (web == null) return;
        web.evaluateJavascript(origins == null ? script : PageScripts.forOrigins(texts(origins), script), null);
    }

    /** The certificate of the document in base64; null when it has none. */
    String readCertificate() throws CertificateEncodingException {
        SslCertificate certificate = web == null ? null : web.getCertificate();
        if (certificate == null) return null;
        byte[] bytes;
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) {
            X509Certificate whole = certificate.getX509Certificate();
            bytes = whole == null ? null : whole.getEncoded();
        } else bytes = SslCertificate.saveState(certificate).getByteArray("x509-certificate");
        return bytes == null ? null : Base64.encodeToString(bytes, Base64.NO_WRAP);
    }

    /** The content of a file that the page has made; null unless it is what the page has offered last. */
    byte[] readMadeFile(String url) {
        return madeFile.equals(url) ? madeContent : null;
    }

    private void offer(String url, String fileName) {
        tell("onDownload", new JSObject().put("url", url).put("fileName", fileName));
    }

    /**
     * Asks the app whether the page may go somewhere. The web view can't wait for the answer, so it has given that up, and is
     * sent there by the app. `leadsOn` when nobody has tapped for it.
     */
    void askToFollow(String url, String referrer, boolean leadsOn, Runnable openOutside) {
        int navigation = ++lastNavigation;
        app.hear("onNavigation", new JSObject().put("url", url).put("method", "GET"), answer -> {
            // The page may have gone somewhere else by now.
            if (web == null || navigation != lastNavigation || !(answer instanceof JSONObject)) return;
            JSONObject decision = (JSONObject) answer;
            if (!decision.optBoolean("follow")) return;
            if (!URLUtil.isNetworkUrl(url)) {
                openOutside.run();
                return;
            }
            Map<String, String> headers = headers(decision.optJSONObject("headers"));
            // Some payments are refused without this header.
            if (referrer != null) headers.put("Referer", referrer);
            if (leadsOn) history.passOver(web.copyBackForwardList().getCurrentIndex());
            web.loadUrl(decision.optString("url", url), headers);
        });
    }

    /** Tells the address of the document that is there, and its place. `getUrl` may name one that is only on its way. */
    void locate(BiConsumer<String, Integer> tell) {
        // Android may go on telling of a view that has closed.
        if (web == null) return;
        WebBackForwardList pages = web.copyBackForwardList();
        WebHistoryItem current = pages.getCurrentItem();
        if (current != null) tell.accept(current.getUrl(), history.indexOf(pages.getCurrentIndex()));
    }

    /** Hears a page. Any page can send anything: only origin and frame are known for certain. */
    private void hear(WebView view, WebMessageCompat message, Uri origin, boolean isTopDocument, JavaScriptReplyProxy document) {
        if (message.getType() != WebMessageCompat.TYPE_STRING || message.getData() == null) return;
        try {
            JSObject told = new JSObject(message.getData());
            String type = told.getString("type", "");
            if (type.equals("call")) answerCall(told, origin, isTopDocument, document);
            else if (type.equals("document") && isTopDocument) begin();
            else if (type.equals("file") && isTopDocument) {
                madeFile = told.getString("url", "");
                madeContent = told.has("content") ? Base64.decode(told.getString("content"), Base64.DEFAULT) : null;
                offer(madeFile, told.getString("fileName", ""));
            }
        } catch (JSONException | IllegalArgumentException nonsense) {
            // Nonsense gets no answer.
        }
    }

    private void begin() {
        if (web == null) return;
        hasDocument = true;
        WebBackForwardList pages = web.copyBackForwardList();
        WebHistoryItem current = pages.getCurrentItem();
        history.arrive(pages.getCurrentIndex(), current == null ? "" : current.getUrl());
        locate(loads::begin);
    }

    private void answerCall(JSObject told, Uri origin, boolean isTopDocument, JavaScriptReplyProxy document) {
        JSONArray args = told.optJSONArray("args");
        JSObject call = new JSObject()
            .put("origin", origin.toString())
            .put("isTopDocument", isTopDocument)
            .put("handler", told.getString("handler", ""))
            .put("args", args == null ? new JSONArray() : args);
        Object number = told.opt("call");
        app.hear("onCall", call, answer -> {
            if (web != null) document.postMessage(new JSObject().put("call", number).put("answer", answer).toString());
        });
    }
}
