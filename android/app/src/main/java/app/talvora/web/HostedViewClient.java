package app.talvora.web;

import android.content.Intent;
import android.net.Uri;
import android.net.http.SslError;
import android.os.Message;
import android.webkit.HttpAuthHandler;
import android.webkit.RenderProcessGoneDetail;
import android.webkit.SslErrorHandler;
import android.webkit.WebResourceError;
import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebView;
import android.webkit.WebViewClient;
import com.getcapacitor.JSObject;
import java.util.regex.Pattern;
import org.json.JSONObject;

/** Answers what Android tells and asks about the documents of a hosted page. */
final class HostedViewClient extends WebViewClient {

    /** Addresses that every web view shows by itself, by rules of its own. No other app has anything to do with them. */
    private static final Pattern MADE_HERE = Pattern.compile("(?i)(about|blob|data|file|javascript):.*", Pattern.DOTALL);

    private final HostedView view;

    HostedViewClient(HostedView view) {
        this.view = view;
    }

    /**
     * Asks the app where the page may go. Android doesn't call this for what the app itself loads, but for each redirect of
     * that, and never for a POST.
     */
    @Override
    public boolean shouldOverrideUrlLoading(WebView web, WebResourceRequest request) {
        Uri url = request.getUrl();
        if (!request.isForMainFrame() || isMadeHere(url.toString())) return false;
        String referrer = request.getRequestHeaders() == null ? null : request.getRequestHeaders().get("Referer");
        if (request.hasGesture()) view.noteGesture();
        boolean leadsOn = !request.hasGesture() && !request.isRedirect();
        view.askToFollow(url.toString(), referrer, leadsOn, () -> openOutside(url));
        return true;
    }

    static boolean isMadeHere(String url) {
        return MADE_HERE.matcher(url).matches();
    }

    /** Opens an address of mail and the like, which no web view can show. */
    private void openOutside(Uri url) {
        try {
            view.activity.startActivity(new Intent(Intent.ACTION_VIEW, url).addCategory(Intent.CATEGORY_BROWSABLE));
        } catch (RuntimeException refused) {
            // No app takes it, or Android forbids it. The page stays.
        }
    }

    @Override
    public void doUpdateVisitedHistory(WebView web, String url, boolean isReload) {
        view.locate(view.loads::move);
    }

    @Override
    public void onPageFinished(WebView web, String url) {
        view.locate(view.loads::finish);
    }

    @Override
    public void onReceivedError(WebView web, WebResourceRequest request, WebResourceError error) {
        if (!request.isForMainFrame()) return;
        String type = String.valueOf(error.getErrorCode());
        view.fail(request.getUrl().toString(), type, String.valueOf(error.getDescription()));
    }

    /**
     * Notes that a server has failed to make the page. It may have a page of its own for that, but what it says to machines is
     * nothing to read.
     */
    @Override
    public void onReceivedHttpError(WebView web, WebResourceRequest request, WebResourceResponse answer) {
        int status = answer.getStatusCode();
        if (request.isForMainFrame() && status >= 500 && !"text/html".equals(answer.getMimeType()))
            view.loads.refuse(status);
    }

    @Override
    public void onReceivedSslError(WebView web, SslErrorHandler handler, SslError error) {
        handler.cancel();
        view.tell("onCertificateRefused", new JSObject());
    }

    @Override
    public void onReceivedHttpAuthRequest(WebView web, HttpAuthHandler handler, String host, String realm) {
        view.app.hear("onHttpLogin", new JSObject().put("host", host), answer -> {
            if (answer instanceof JSONObject) {
                JSONObject login = (JSONObject) answer;
                handler.proceed(login.optString("user"), login.optString("password"));
            } else handler.cancel();
        });
    }

    @Override
    public void onFormResubmission(WebView web, Message dontResend, Message resend) {
        dontResend.sendToTarget();
        // This comes after that has been heard.
        web.post(view::leaveLostAnswer);
    }

    /** Unless this answers true, Android ends the app. */
    @Override
    public boolean onRenderProcessGone(WebView web, RenderProcessGoneDetail detail) {
        view.crash();
        return true;
    }
}
