using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What can happen to a hero, again and again: a level, a return, a hit on me, a hit on my target, a fall.</summary>
sealed class EveryMoment : LineUp
{
    protected override IEnumerator<Wait> Show()
    {
        yield return Wait.Seconds(0.3f);
        while (true)
        {
            yield return Wait.Seconds(0.5f);
            Mine.AttackTarget2 = Foes[0].meshTransform;
            Friends[0].ForceUpdateLevel(withEffect: true);
            Friends[1].respawnEffect?.SetActive(false);
            Friends[1].respawnEffect?.SetActive(true);
            Mine.hit(140, Foes[0], EffectTypes.Type.shotStrike, 0, DamageType.Physical);
            Foes[0].hit(170, Mine, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
            Foes[1].health = 300;
            Foes[1].hit(640, Mine, EffectTypes.Type.shotStrike, 0, DamageType.True);
        }
    }
}
