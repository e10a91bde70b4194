using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The coins of this peer, used again and again.</summary>
public sealed class GoldPoolingController : Component
{
    const int maxGoldID = 2000;

    static int nextGoldID = 1;
    readonly List<GoldObject> _goldsPool = [];

    // ---- set by the arena
    public Template _gold = null!;

    /// <summary>The numbers come round after 1999.</summary>
    public static int NextId()
    {
        var id = nextGoldID;
        nextGoldID = (id + 1) % maxGoldID;
        return id;
    }

    public GoldObject GetGoldObjectFromPool()
    {
        if (_goldsPool.Find(coin => coin.IsFree) is { } free)
            return free;
        var made = _gold.Make(Transform).Get<GoldObject>()!;
        _goldsPool.Add(made);
        return made;
    }

    public IEnumerable<GoldObject> Lying => _goldsPool.Where(coin => !coin.IsFree);
    public GoldObject? InUse(int gold_id) => Lying.FirstOrDefault(coin => coin.gold_id == gold_id);
}
