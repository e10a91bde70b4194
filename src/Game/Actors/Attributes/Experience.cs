using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Toward the next level; the maximum is what that level needs.</summary>
public sealed class Experience : ActorAttributeBase
{
    public Experience(Level level) : base(level) => setValues();

    public override string Tag => "experience";
    public void addExperience(int amount) => Value += amount;
    public override void initializeValues(Json json) => setValues();

    public override void setValues()
    {
        Value = 0;
        MaxValue = ActorAttributeUtil.RequiredExperienceForNextLevel((int)LevelValue);
    }

    /// <summary>After the level has risen: it has taken its cost, and the rest counts for the next one.</summary>
    public override void updateLevelValues()
    {
        if (Value >= MaxValue)
            Value -= MaxValue;
        MaxValue = ActorAttributeUtil.RequiredExperienceForNextLevel((int)LevelValue);
    }
}
