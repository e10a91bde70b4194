using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class PickUpCoin() : GameQuest("pickupCoins", required: 3)
{
    GoldInstantiateManager? coins;

    public override bool HasMeans => GoldInstantiateManager.instance is { IsActive: true };

    protected override void Listen()
    {
        Log.Info($"Activate Collect gold: {CurrentCount}");
        coins = GoldInstantiateManager.instance;
        if (coins != null)
            coins.OnCollected += Collected;
    }

    protected override void Forget()
    {
        if (coins != null)
            coins.OnCollected -= Collected;
    }

    /// <summary>A coin that was dropped earlier may still tell of itself when all is done.</summary>
    void Collected(ObjectActor collector)
    {
        Log.Info($"Collect gold: {CurrentCount}");
        if (!collector.IsMe() || CurrentCount >= RequiredCount)
            return;
        CurrentCount++;
        Progress();
        if (CurrentCount < RequiredCount)
            return;
        StopListening();
        Complete();
    }
}
