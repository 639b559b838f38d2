package androidx.webkit;
public interface ScriptHandler {
public void remove();
}
