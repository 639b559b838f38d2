package android.webkit;
public class JsPromptResult extends android.webkit.JsResult {
JsPromptResult() {  }
public void confirm(String p0) {}
}
