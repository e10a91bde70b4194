namespace Ruckus.Services;

/// <summary>
/// Something of which there is only so much. When it runs out, whoever has most of it loses his largest share, and of equal ones
/// the oldest: so nobody keeps others out, and whoever comes is served.
/// </summary>
sealed class Shares(long all)
{
    /// <param name="lose">Ends whatever needs it.</param>
    public sealed class Share(string who, long size, Action lose)
    {
        public string Who => who;
        public long Size => size;
        public Action Lose => lose;
    }

    sealed class Holder
    {
        public readonly List<Share> Shares = [];
        public long Size;
    }

    readonly Dictionary<string, Holder> holders = [];
    long taken;

    public Share Take(string who, long size, Action lose)
    {
        var share = new Share(who, size, lose);
        List<Share> lost = [];
        lock (holders)
        {
            if (!holders.TryGetValue(who, out var its))
                holders[who] = its = new();
            its.Shares.Add(share);
            (its.Size, taken) = (its.Size + size, taken + size);
            while (taken > all)
            {
                lost.Add(holders.Values.MaxBy(one => one.Size)!.Shares.MaxBy(one => one.Size)!);
                Remove(lost[^1]);
            }
        }
        lost.ForEach(one => one.Lose());
        return share;
    }

    public void GiveBack(Share share)
    {
        lock (holders)
            Remove(share);
    }

    void Remove(Share share)
    {
        if (!holders.TryGetValue(share.Who, out var its) || !its.Shares.Remove(share))
            return;
        (its.Size, taken) = (its.Size - share.Size, taken - share.Size);
        if (its.Shares.Count == 0)
            holders.Remove(share.Who);
    }
}
