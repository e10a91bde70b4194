using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The big boss's own rules. No arena has one yet.</summary>
public sealed class BigBossManager : NetworkBehaviour
{
    public static BigBossManager? instance { get; private set; }
    public Action<float, ObjectBuilding>? DamageForTeamA, DamageForTeamB;
    public void setHeroInfo(HeroInfo boss) { }
    public void setHealthBar(float health) { }
}
