package androidx.activity;
public class ComponentActivity extends android.app.Activity {
public ComponentActivity() {  }
public <I, O> androidx.activity.result.ActivityResultLauncher<I> registerForActivityResult(androidx.activity.result.contract.ActivityResultContract<I,O> p0, androidx.activity.result.ActivityResultCallback<O> p1) { return null; }
}
