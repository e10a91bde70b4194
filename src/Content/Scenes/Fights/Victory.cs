using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Both teams before a town hall that falls.</summary>
sealed class Victory : Component
{
    const float begins = 7;

    protected override void Started() => After(begins, () =>
    {
        var hall = ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!;
        foreach (var (index, hero) in GameVars.heroesList.Index())
            Fights.Put(hero, hall.Transform.Position + new Vector3(index * 2.4f - 13, 0, 3 - index * 2.4f));
        hall.invulnerable = false;
        hall.hit(1_000_000, Fights.Mine, EffectTypes.Type.shotStrike, 0, DamageType.True);
    });
}
