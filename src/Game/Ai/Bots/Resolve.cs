using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A bot between two goals may turn to and fro and get to neither. Once it has changed its mind too often on one spot,
/// it sticks to what it is at for a while.
/// </summary>
sealed class Resolve(HeroInfo hero)
{
    const int mostChanges = 8;
    const float spot = 4, memory = 4, firmness = 2.5f;

    Vector3 place;
    double since, firmUntil;
    int changes;

    /// <summary>Only death ends that.</summary>
    public bool IsFirm => Clock.Now < firmUntil && !hero.dead;

    /// <summary>At each change of mind. A bot that has struck meanwhile, or has got somewhere, isn't wavering.</summary>
    public void Note()
    {
        var here = hero.meshTransform.Position;
        if (hero.dead || hero.Vkf.InAttack || Clock.Now - since > memory || Vector3.Distance(here, place) > spot)
            (place, since, changes) = (here, Clock.Now, 0);
        if (++changes > mostChanges)
            (firmUntil, changes) = (Clock.Now + firmness, 0);
    }
}
