package com.huawei.hms.api;
public class HuaweiApiAvailability {
HuaweiApiAvailability() {  }
public static com.huawei.hms.api.HuaweiApiAvailability getInstance() { return null; }
public int isHuaweiMobileServicesAvailable(android.content.Context p0) { return 0; }
}
