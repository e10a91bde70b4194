using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class LevelUpdateEventArgs(int level) : EventArgs
{
    public int Level => level;
}

/// <summary>The level that all attributes of a unit follow.</summary>
public sealed class Level : IActorAttribute
{
    int level;

    public event EventHandler<LevelUpdateEventArgs>? levelUpdateEventHandler;
    public event Action<float>? Changed;

    public float Value
    {
        get => level;
        set
        {
            level = (int)value;
            OnLevelUpdate(new(level));
        }
    }

    public float MaxValue { get; set; } = float.MaxValue;

    public void OnLevelUpdate(LevelUpdateEventArgs e)
    {
        levelUpdateEventHandler?.Invoke(this, e);
        Changed?.Invoke(e.Level);
    }

    public void updateLevelValues() => Value = level + 1;
}
