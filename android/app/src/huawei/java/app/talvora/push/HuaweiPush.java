package app.talvora.push;

import android.content.Context;
import com.huawei.hms.aaid.HmsInstanceId;
import com.huawei.hms.api.HuaweiApiAvailability;

/** Huawei's push service. The app finds this class by its name. */
public class HuaweiPush implements PushService {

    @Override
    public boolean isAvailable(Context context) {
        // 0 is the only answer that means yes.
        return !text(context, "huawei_app_id").isEmpty() &&
            HuaweiApiAvailability.getInstance().isHuaweiMobileServicesAvailable(context) == 0;
    }

    @Override
    public String requestToken(Context context) throws Exception {
        return HmsInstanceId.getInstance(context).getToken(text(context, "huawei_app_id"), text(context, "huawei_push_scope"));
    }

    /** A text that the build has set. */
    private static String text(Context context, String name) {
        int id = context.getResources().getIdentifier(name, "string", context.getPackageName());
        return id == 0 ? "" : context.getString(id);
    }
}
