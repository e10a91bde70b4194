using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The own hero between two friends and two foes on the middle of the town; nobody does anything by itself.</summary>
abstract class LineUp : Component
{
    const float begins = 6, apart = 4.2f;

    protected HeroInfo Mine { get; private set; } = null!;
    protected HeroInfo[] Friends { get; private set; } = [];
    protected HeroInfo[] Foes { get; private set; } = [];

    protected override void Started() => Run(Begin());

    protected abstract IEnumerator<Wait> Show();

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => GameVars.playersReadyToPlay && Clock.SinceSceneLoad > begins);
        Mine = Fights.Mine!;
        Friends = [.. GameVars.heroesList.Where(hero => hero != Mine && hero.gameTeam == Mine.gameTeam)];
        Foes = [.. GameVars.heroesList.Where(hero => hero.gameTeam != Mine.gameTeam)];
        AISession.GetInstance()!.PauseAllBOTS();
        HeroInfo[] row = [Friends[0], Friends[1], Mine, Foes[0], Foes[1]];
        foreach (var hero in GameVars.heroesList)
        {
            Quiet(hero);
            var place = Array.IndexOf(row, hero);
            Fights.Put(hero, place < 0 ? new(-30, 0, -30) : new Vector3((place - 2) * apart, 0, 0.5f));
        }
        yield return Wait.Until(Run(Show()));
    }

    static void Quiet(HeroInfo hero)
    {
        hero.autoAttack = false;
        hero.SetDisabledAttack(true);
        hero.SetSilenced(true, null, hero.networkID);
    }
}
