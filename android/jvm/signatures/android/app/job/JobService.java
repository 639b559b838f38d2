package android.app.job;
public abstract class JobService extends android.app.Service {
public JobService() {  }
public final void jobFinished(android.app.job.JobParameters p0, boolean p1) {}
public abstract boolean onStartJob(android.app.job.JobParameters p0);
public abstract boolean onStopJob(android.app.job.JobParameters p0);
}
