namespace Ruckus.Engine;

/// <summary>
/// Something worked out beside the world. Whoever needs it before a thread was free for it does it himself:
/// on a busy machine that is much sooner than waiting for one.
/// </summary>
public sealed class SideWork<T>
{
    readonly Lazy<T> work;

    public SideWork(Func<T> work)
    {
        this.work = new(work);
        Task.Run(() => this.work.Value);
    }

    public T Result => work.Value;
}
