using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class BigBossManager : NetworkBehaviour
{
    public static BigBossManager? instance { get; private set; }
    public Action<float, ObjectBuilding>? DamageForTeamA, DamageForTeamB;
    public void setHeroInfo(HeroInfo boss) => throw new NotImplementedException();
    public void setHealthBar(float health) => throw new NotImplementedException();
}
