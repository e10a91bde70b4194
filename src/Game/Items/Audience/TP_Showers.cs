using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Comets fall near one hero after the other.</summary>
public sealed class TP_CometController : ITP_Controller
{
    const int _cometPerSeconds = 5;

    public Template _comet = null!;

    /// <summary>The ground trembles before the first one can be seen.</summary>
    public override void Activate()
    {
        GameVars.heroesList.ForEach(hero => hero.InvokeShakeCamera());
        base.Activate();
    }

    protected override IEnumerator<Wait> Action()
    {
        for (int hero = 0, comet = 0; comet < _durationInSeconds * _cometPerSeconds && GameVars.heroesList.Count > 0;)
        {
            yield return Wait.Seconds(1f / _cometPerSeconds);
            if (GameVars.heroesList.Count == 0 || !FindPlaceNear(GameVars.heroesList[hero % GameVars.heroesList.Count], out var place))
                continue;
            Utils.NetworkCreate(_comet, place with { Y = 0 }, Quaternion.Identity);
            (hero, comet) = (hero + 1, comet + 1);
        }
    }
}

/// <summary>Power-up boxes for everybody.</summary>
public sealed class TP_PowerUpRainController : ITP_Controller
{
    const int _quantityPerHero = 2;
    const float apart = 0.03f;

    public Template _powerUpBox = null!;

    protected override IEnumerator<Wait> Action()
    {
        for (var round = 0; round < _quantityPerHero; round++)
            foreach (var hero in GameVars.heroesList.ToArray())
            {
                if (hero != null && FindPlaceNear(hero, out var place))
                    Utils.NetworkCreate(_powerUpBox, place with { Y = 0 }, Quaternion.Identity);
                yield return Wait.Seconds(apart);
            }
    }
}

/// <summary>A rocket for each living hero.</summary>
public sealed class TP_TomachawkController : ITP_Controller
{
    const int around = 10, damage = 2000;

    public Template _tomachawkWeapon = null!;

    protected override IEnumerator<Wait> Action()
    {
        foreach (var hero in GameVars.heroesList)
            if (!hero.dead)
                TomachawkWeapon.Launch(_tomachawkWeapon, hero.meshTransform.Position, around, hero, null, damage);
        yield break;
    }
}
