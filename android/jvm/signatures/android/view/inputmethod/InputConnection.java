package android.view.inputmethod;
public interface InputConnection {
public boolean beginBatchEdit();
public boolean clearMetaKeyStates(int p0);
public void closeConnection();
public boolean commitText(CharSequence p0, int p1);
public boolean deleteSurroundingText(int p0, int p1);
public boolean deleteSurroundingTextInCodePoints(int p0, int p1);
public boolean endBatchEdit();
public boolean finishComposingText();
public int getCursorCapsMode(int p0);
public android.os.Handler getHandler();
public CharSequence getSelectedText(int p0);
public CharSequence getTextAfterCursor(int p0, int p1);
public CharSequence getTextBeforeCursor(int p0, int p1);
public boolean performContextMenuAction(int p0);
public boolean performEditorAction(int p0);
public boolean performPrivateCommand(String p0, android.os.Bundle p1);
public boolean reportFullscreenMode(boolean p0);
public boolean requestCursorUpdates(int p0);
public default boolean requestCursorUpdates(int p0, int p1) { return false; }
public boolean sendKeyEvent(android.view.KeyEvent p0);
public boolean setComposingRegion(int p0, int p1);
public boolean setComposingText(CharSequence p0, int p1);
public boolean setSelection(int p0, int p1);
}
