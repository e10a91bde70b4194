using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>All that stands around the lanes for the eye, and what of it is in the way.</summary>
static class Town
{
    public static void Build(SceneObject arena)
    {
        var town = arena.Child("town");
        foreach (var prop in TownPlan.Things)
            foreach (var spot in Fair.Quarters(prop.X, prop.Z, prop.Heading))
            {
                var figure = spot.IsPark ? prop.Figure : prop.InCemetery ?? prop.Figure;
                if (!Animation.IsSeen && !TownPlan.IsInTheWay(figure))
                    continue;
                var item = Still(town, Quarter.All[spot.Quarter].Dress(figure), spot.Place, spot.Heading, prop.Scale);
                if (TownPlan.IsInTheWay(figure))
                    Ground.Block(item);
                if (Animation.IsSeen && Figures.Get(item.Get<Figure>()!.Shape.Name).Machine is { } machine)
                {
                    item.Get<Figure>()!.IsStill = false;
                    item.Add(new Animator { Machine = machine });
                }
                if (figure == "graveyard" && Animation.IsSeen)
                    LightCandles(item, spot.Quarter);
                if (figure == "lamp" && Quarter.All[spot.Quarter].LampLight is { } light)
                    item.Add(new GroundMark { Form = MarkForm.Glow, Reach = 4, Colour = light, Fill = 0.5f });
            }
        BuildGates(town);
        BuildStatues(town);
        foreach (var spot in Fair.Halves(-Site.Corner, -Site.Corner))
            BuildSquare(town, spot);
        if (!Animation.IsSeen)
            return;
        BuildLamps(town);
        BuildSuburb(town);
        Fairground.Build(town);
        foreach (var spot in TownPlan.WashingDays.SelectMany(along => Fair.Quarters(-54.7f, along, 45)))
            HangOut(town, spot);
        BuildMeadows(town);
        foreach (var camp in (Vector2[])[Site.NearCamp, Site.FarCamp, Site.SideCamp])
            foreach (var spot in Fair.Quarters(camp))
                Still(town, "stone_ring", spot.Place, spot.Heading);
        foreach (var (number, quarter) in Quarter.All.Index())
            foreach (var prop in quarter.Own)
            {
                var spot = Fair.Quarters(prop.X, prop.Z, prop.Heading).ElementAt(number);
                Still(town, prop.Figure, spot.Place, spot.Heading, prop.Scale);
            }
        foreach (var spot in Fair.Halves(Site.Market))
            for (var bird = 0; bird < 3; bird++)
            {
                var parrot = town.Prop("parrot", scale: 1.3f);
                parrot.Add(new Animator { Machine = Figures.Get("parrot").Machine }).Set("fly", true);
                parrot.Add<RandomizeAnimatorSpeeds>();
                parrot.Add(new AmbientLevel { Level = 3 });
                parrot.Add(new Rounds
                {
                    Middle = spot.Place + new Vector3(0, 5 + bird * 0.7f, 0), Half = 5.5f + bird, Bend = 5, Speed = 4 + bird * 0.3f,
                    Start = bird * 0.12f
                });
            }
    }

    /// <summary>Somebody remembers those who lie there.</summary>
    public static void LightCandles(SceneObject graves, int quarter)
    {
        foreach (var (number, place) in ((Vector3[])[new(-0.95f, 0, -0.4f), new(0.95f, 0, -0.7f), new(0, 0, 1.9f)]).Index())
        {
            var candle = graves.Prop("candle", place, 1.4f);
            candle.Get<Figure>()!.IsStill = true;
            var light = candle.Child("light").Add(new GroundMark { Form = MarkForm.Shadow, Reach = 1.3f, Colour = 0xFFC860, Fill = 1 });
            candle.Add(new CandleLightFlickerAnimation { light = light, min = 0.35f, max = 0.8f, xScale = 2.6f + number * 0.3f + quarter * 0.1f });
        }
    }

    /// <summary>What the people of the cottages have washed.</summary>
    static void HangOut(SceneObject town, Spot spot)
    {
        var line = Still(town, "washing_line", spot.Place, spot.Heading, 0.85f);
        for (var piece = 0; piece < 4; piece++)
        {
            var cloth = line.Prop($"washing{(piece + spot.Quarter) % 4 + 1}", new(-1.35f + piece * 0.9f, 1.98f, 0));
            cloth.Add(new Swinging { delay = piece * 0.7f + spot.Quarter });
        }
    }

    static SceneObject Still(SceneObject town, string figure, Vector3 place, float heading, float scale = 1)
    {
        var prop = town.Prop(figure, place, scale, heading);
        if (Figures.Get(figure).Machine is { } machine)
            prop.Add(new Animator { Machine = machine });
        else
            prop.Get<Figure>()!.IsStill = true;
        return prop;
    }

    static void BuildLamps(SceneObject town)
    {
        const float besideMiddleLane = 4;
        IEnumerable<Spot> places =
        [
            .. TownPlan.InnerLamps.SelectMany(along => Fair.Quarters(-56.4f, along, 270)),
            .. TownPlan.OuterLamps.SelectMany(along => Fair.Quarters(-67.5f, along, 90)),
            .. TownPlan.MiddleLamps.SelectMany(along => Fair.Quarters(along - besideMiddleLane, along + besideMiddleLane, 135)),
        ];
        foreach (var spot in places)
            Still(town, "lamp", spot.Place, spot.Heading);
    }

    /// <summary>Where a path leaves the outer lane, an arch tells where it goes.</summary>
    static void BuildGates(SceneObject town)
    {
        const float pillar = 2.2f;
        foreach (var spot in TownPlan.Entries.SelectMany(along => Fair.Quarters(-53, along, 270)))
        {
            Still(town, Quarter.All[spot.Quarter].Gate, spot.Place, spot.Heading);
            foreach (var side in (float[])[-pillar, pillar])
                Ground.Block(town.Child("pillar", spot.Place + Vector3.Transform(new(side, 0, 0), Turn.Heading(spot.Heading))), 0.45f);
        }
    }

    /// <summary>Tufts and blossoms all over the lawns.</summary>
    static void BuildMeadows(SceneObject town)
    {
        const float gap = 4.8f;
        for (var row = 0; row < 19; row++)
            for (var column = 0; column < 11; column++)
            {
                var place = new Vector2(-52 + column * gap + row % 2 * gap / 2 + MathF.Sin(row * 7 + column * 3),
                    -44 + row * gap + MathF.Cos(row * 5 + column * 11));
                if (TownFloor.IsLawn(place, 1.5f))
                    foreach (var spot in Fair.Quarters(place, row * 50 + column * 70))
                        Still(town, Quarter.All[spot.Quarter].Meadow, spot.Place, spot.Heading, 0.8f + (row + column) % 3 * 0.12f)
                            .Get<Figure>()!.CastsShadow = false;
            }
    }

    /// <summary>Bronze heroes line the street that is named after them.</summary>
    static void BuildStatues(SceneObject town)
    {
        Vector2[] places = [new(-19.6f, 13.4f), new(-32.4f, 26.4f)];
        var number = 0;
        foreach (var spot in places.SelectMany(place => Fair.Quarters(place, 135)))
        {
            var plinth = Still(town, "plinth", spot.Place, spot.Heading);
            var hero = plinth.Child("hero", new(0, 1.5f, 0));
            var name = Figures.Heroes[number++ * 2 % Figures.Heroes.Count].Name;
            hero.Add(new Figure { Maker = () => Bronze.Of(name), IsStill = true });
            Ground.Block(plinth);
        }
    }

    /// <summary>What stands around a town hall: the ramp in the corner, flowers, and posts at the ways out.</summary>
    static void BuildSquare(SceneObject town, Spot hall)
    {
        var turn = Turn.Heading(hall.Heading);
        void Stand(string figure, float x, float z, float heading, float scale = 1, bool isSolid = true)
        {
            var prop = Still(town, figure, hall.Place + Vector3.Transform(new(x, 0, z), turn), hall.Heading + heading, scale);
            prop.Add(new TeamPaint { Team = Site.TeamOf(hall.Quarter == 0 ? -1 : 1) });
            if (isSolid)
                Ground.Block(prop);
        }

        Stand("start_ramp", -19.5f, -19.5f, 45, isSolid: false);
        foreach (var side in (int[])[-1, 1])
        {
            // The second time mirrored, so that both ways out look the same.
            void Both(string figure, float x, float z, float heading, float scale = 1, bool isSolid = true) =>
                Stand(figure, side < 0 ? x : z, side < 0 ? z : x, side < 0 ? heading : 90 - heading, scale, isSolid);
            Both("wall_post", -10.3f, -0.2f, 0, 0.8f);
            Both("wall_post", -10.4f, 12.4f, 0, 0.9f);
            Both("planter", -10.6f, 2.8f, 90);
            Both("planter", -10.6f, 6.6f, 90);
            Both("bench", -10.2f, 9.7f, 90);
            Both("lamp", -4, 11.6f, 0, isSolid: false);
        }
    }

    /// <summary>A hedge around all that can be walked on, and behind it the rest of the town.</summary>
    static void BuildSuburb(SceneObject town)
    {
        const float hedge = 4;
        for (var along = -67f; along < 71; along += hedge)
            foreach (var spot in Fair.Quarters(-TownFloor.Edge - 0.7f, along, 90))
                Still(town, "hedge", spot.Place, spot.Heading, 1.08f);

        Row(TownPlan.Verge, 74, 6.3f, 1);
        Row(TownPlan.FirstRow, 86.5f, 7.4f, 1);
        Row(TownPlan.SecondRow, 95.5f, 7.4f, 1.1f);
        Row(TownPlan.Woods, 103, 6.2f, 1.2f);
        Row(TownPlan.Hills, 118, 21, 1);

        // One lane each way round.
        string[] cars = ["car1", "car2", "truck", "car3", "car1", "car3", "car2"];
        for (var car = 0; car < cars.Length; car++)
        {
            var driver = town.Prop(cars[car]);
            driver.Add(new AmbientLevel { Level = 1 });
            driver.Add(new Rounds
            {
                Half = car % 2 == 0 ? 81.6f : 79.4f, Bend = car % 2 == 0 ? 13 : 11, Speed = car % 2 == 0 ? 6 : -6, Start = car / (float)cars.Length
            });
        }

        void Row(string[] figures, float away, float gap, float scale)
        {
            var number = 0;
            for (var along = -away + gap / 2; along < away; along += gap)
                foreach (var spot in Fair.Quarters(-away, along, 90))
                    Still(town, figures[(number++ * 7 / 4) % figures.Length], spot.Place, spot.Heading, scale);
        }
    }
}
