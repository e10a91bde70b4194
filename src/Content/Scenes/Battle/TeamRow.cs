using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// The team after the battle, also those who fell. Winners stand in a row and are glad; losers lie on their backs under stars, and whoever
/// has beaten them cheers behind.
/// </summary>
static class TeamRow
{
    const float apart = 1.95f, first = -1.6f, bow = 0.45f;

    public static void Show(SceneObject yard, GameManager4AutoBattler battle, bool isWon)
    {
        var foes = battle.actorsDistribution.GetAllActors.Where(actor => actor.gameTeam != GameVars.gameTeam && !actor.dead)
            .Select(actor => actor.IsHero() ? $"{actor.typeCategory}_skin_0" : $"{actor.typeCategory}").ToArray();
        foreach (var gone in (Component[])[.. World.FindAll<ObjectActor>(), .. World.FindAll<WeaponEffect>(), .. World.FindAll<PlantLava>()])
            gone.Object.SetActive(false);
        var team = battle.autoBattlerFormationA.units.Where(unit => unit.typeOfActor == GameVars.TypeOfActor.hero).ToArray();
        foreach (var (number, unit) in team.Index())
        {
            var aside = number - (team.Length - 1) / 2f;
            var toy = Toy.Add(yard, $"{unit.typeOfCategory}_skin_{unit.skin}", new(aside * apart, 0, first + MathF.Abs(aside) * bow));
            toy.Heading = 180 - aside * apart * 3;
            toy.Object.Add(new Mood { IsGlad = isWon, Wait = 0.3f + number * 0.12f });
        }
        if (isWon)
            return;
        foreach (var (number, foe) in foes.Take(7).Index())
        {
            var side = number % 2 * 2 - 1;
            var toy = Toy.Add(yard, foe, new(side * (number + 1) / 2 * 1.7f, 0, 2.6f + number % 3 * 0.5f));
            toy.Hero.TeamColour = TeamColours.Foe;
            toy.Object.Add(new Mood { IsGlad = true, Wait = number * 0.2f });
        }
    }

    /// <summary>Cheers again and again, or falls over and stays there.</summary>
    sealed class Mood : Component
    {
        public required bool IsGlad { get; init; }
        public required float Wait { get; init; }

        protected override void Started() => Run(Show());

        IEnumerator<Wait> Show()
        {
            var toy = Get<Toy>()!;
            yield return Engine.Wait.Seconds(Wait);
            if (!IsGlad)
            {
                const float falls = 0.8f, lies = 1.75f;
                toy.Do("Dying");
                yield return Engine.Wait.Seconds(falls);
                Object.Prop("mark_stars", new(0, -lies, 0)).Add(new CircularVFX { speed = 130 });
                yield break;
            }
            while (true)
            {
                toy.Do("cheer");
                yield return Engine.Wait.Seconds(Chance.Range(1.6f, 3));
            }
        }
    }
}
