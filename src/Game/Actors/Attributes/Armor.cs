using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>In tenths of a percent.</summary>
public sealed class Armor(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "armor";

    public override void setValues()
    {
        Reset(FullValue);
        MaxValue = Value;
    }

    public void initializeValuesForFakeCasual(Json json, GameVars.GameTeam team, float multiplier) =>
        initializeValuesWithCorrection(json, multiplier, team == GameVars.GameTeam.TeamA, Tag);
}
