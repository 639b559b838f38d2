package android.app.job;
public abstract class JobScheduler {
public JobScheduler() {  }
public abstract void cancel(int p0);
public abstract void cancelAll();
public abstract java.util.List<android.app.job.JobInfo> getAllPendingJobs();
public abstract android.app.job.JobInfo getPendingJob(int p0);
public abstract int schedule(android.app.job.JobInfo p0);
}
