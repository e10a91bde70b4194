using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Which bots of a team are meant to go for each bomber. It is settled when he comes, and forgotten when he falls.</summary>
public sealed class ActivatorDuty
{
    const int maxBotForAttack = 2;

    readonly List<HeroInfo>[] dedicated = [[], []];

    public ActivatorDuty(GameVars.GameTeam team, float bombAttackChance)
    {
        List<HeroInfo> _teamBots = GameVars.heroesList.FindAll(hero => hero.isBot && hero.gameTeam == team);
        for (var index = 0; index < dedicated.Length; index++)
        {
            var mine = dedicated[index];
            if (ArenaMap.GetNpcDetonator(index) is not { Info: { } bomber })
                continue;
            bomber.OnDeath += _ => mine.Clear();
            bomber.OnAlive += _ =>
            {
                if (Chance.Value < bombAttackChance)
                    mine.AddRange(_teamBots.Where(bot => !bot.IsActivatorPickedUp() && !IsHeroDedicatedToAttackNpcWithDetonator(bot))
                        .OrderBy(bot => Vector3.Distance(bot.meshTransform.Position, bomber.meshTransform.Position)).Take(maxBotForAttack).ToArray());
            };
        }
    }

    public bool IsHeroDedicatedToAttackNpcWithDetonator(HeroInfo hero) => Array.Exists(dedicated, bots => bots.Contains(hero));
}
