using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Nothing that a hero does for himself makes an enemy better than he was, or a friend worse.</summary>
sealed class Sides(HeroInfo hero, params ObjectActor[] others)
{
    readonly (ObjectActor Unit, ActorAttributeBase Figure, float Value)[] before =
        [.. others.SelectMany(unit => unit.ActorAttributes.Where(own => own is not (Health or Experience)).Select(own => (unit, own, own.Value)))];

    /// <param name="what">Has been used since then.</param>
    public IEnumerable<string> Wrong(string what) =>
        from one in before
        let isFriend = one.Unit.gameTeam == hero.gameTeam
        where isFriend ? one.Figure.Value < one.Value - 0.01f : one.Figure.Value > one.Value + 0.01f
        select $"{what} {(isFriend ? "harms a friend" : "does an enemy good")}, by his {one.Figure.GetType().Name}. Does it ask whose side he is on?";
}
