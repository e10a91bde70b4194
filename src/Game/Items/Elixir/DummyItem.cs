using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>For trying what items do: each new level of its owner makes him faster.</summary>
public sealed class DummyItem
{
    const float faster = 3;

    public event Action<DummyItem>? OnItemChanged;

    public void Initialize(ObjectActor owner) => owner.Level.Changed += _ =>
    {
        owner.Owed.LendSpeed(faster);
        OnItemChanged?.Invoke(this);
    };
}

/// <summary>Its player's side.</summary>
public sealed class DummyItemClient
{
    public void ChangeStatusNotification() => Log.Info("Speed Updated!");
}
