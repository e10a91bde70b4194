using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>In tenths of a percent.</summary>
public sealed class Armor(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "armor";

    public override void setValues() => ResetWithMaximum();

    /// <summary>What buildings and plants feel of a blow, of whatever kind. Past its full effect armour stops it; it never heals.</summary>
    public float Blunt(float damage) => damage * MathF.Max(0, 1 - Value / 1000);

    public void initializeValuesForFakeCasual(Json json, GameVars.GameTeam team, float multiplier) =>
        initializeValuesWithCorrection(json, multiplier, team == GameVars.GameTeam.TeamA, Tag);
}
