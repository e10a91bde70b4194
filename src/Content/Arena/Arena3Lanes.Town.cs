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
        Pave(town);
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

    /// <summary>Stone on the lanes, the squares of both town halls and the markets.</summary>
    static void Pave(SceneObject town)
    {
        const float tile = 4;
        HashSet<(int, int)> laid = [];

        void Lay(float x, float z, float heading)
        {
            foreach (var spot in Fair.Quarters(x, z, heading))
                if (laid.Add(((int)MathF.Round(spot.Place.X), (int)MathF.Round(spot.Place.Z))))
                    town.Prop("paving", spot.Place with { Y = -0.04f }, 1, spot.Heading).Get<Figure>()!.IsStill = true;
        }

        for (var x = -68f; x <= -56; x += tile)
            for (var z = -68f; z <= -x; z += tile)
                Lay(x, z, 0);
        for (var x = -52f; x <= -44; x += tile)
            for (var z = -52f; z <= -44; z += tile)
                Lay(x, z, 0);
        for (var along = -58f; along <= 0; along += tile)
            for (var across = 2f; across <= 6; across += tile)
                Lay((along - across) * 0.7071f, (along + across) * 0.7071f, 45);
        for (var x = -42f; x <= -26; x += tile)
            for (var z = 26f; z <= -x; z += tile)
                Lay(x, z, 0);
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
