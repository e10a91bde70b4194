using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

static partial class Arena3Lanes
{
    static void BuildTown(SceneObject arena)
    {
        var town = arena.Child("town");
        foreach (var prop in TownPlan.Solid)
            foreach (var figure in Put(town, prop))
                Ground.Block(figure);
        foreach (var prop in TownPlan.Loose)
            _ = Put(town, prop).Count();
        BuildSuburb(town);
    }

    static IEnumerable<SceneObject> Put(SceneObject town, Prop prop)
    {
        foreach (var spot in Fair.Quarters(prop.X, prop.Z, prop.Heading))
        {
            var figure = town.Prop(spot.IsPark ? prop.Figure : prop.InCemetery ?? prop.Figure, spot.Place, prop.Scale, spot.Heading);
            figure.Get<Figure>()!.IsStill = true;
            yield return figure;
        }
    }

    /// <summary>Rows of houses and trees around the arena.</summary>
    static void BuildSuburb(SceneObject town)
    {
        const float edge = 78, gap = 7.3f;
        for (var row = 0; row < 2; row++)
            for (var place = 0; place < 22; place++)
            {
                var (along, figure) = (-edge + place * gap, TownPlan.Suburb[(place * 5 + row * 3) % TownPlan.Suburb.Length]);
                foreach (var spot in Fair.Quarters(-edge - row * 7.5f - place % 3, along, 90))
                    town.Prop(figure, spot.Place, 1.1f, spot.Heading).Get<Figure>()!.IsStill = true;
            }
    }
}
