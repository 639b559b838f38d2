package androidx.fragment.app;
public class Fragment {
public Fragment() {  }
public final androidx.appcompat.app.AppCompatActivity getActivity() { return null; }
public android.view.View getView() { return null; }
public <I, O> androidx.activity.result.ActivityResultLauncher<I> registerForActivityResult(androidx.activity.result.contract.ActivityResultContract<I,O> p0, androidx.activity.result.ActivityResultCallback<O> p1) { return null; }
}
