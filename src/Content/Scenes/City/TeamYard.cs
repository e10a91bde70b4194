using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The team in person on the square: five stands for heroes, and two beds for plants before them.</summary>
sealed class TeamYard : Component, ITeamYard
{
    const int middle = 2;

    static readonly Vector3[] spots =
    [
        new(-4.75f, 0.24f, 1.3f), new(-2.5f, 0.24f, 0.4f), TownSquare.Middle, new(2.5f, 0.24f, 0.4f), new(4.75f, 0.24f, 1.3f),
        new(-1.5f, 0.2f, -4.1f), new(1.5f, 0.2f, -4.1f),
    ];

    static readonly Shape
        stand = Sculpt.Build("stand", stand => stand.Colour(0xC4B292, 0xD8C6A4).Lathe(26, (1.28f, 0), (1.28f, 0.12f), (1.1f, 0.13f))
            .Colour(0xE0A83C).Lathe(26, (1.1f, 0.12f), (1.1f, 0.24f), (0.94f, 0.24f))
            .Colour(0xF2E6CA).Lathe(26, (0.94f, 0.241f), (0, 0.241f)), (0, 1)),
        bed = Sculpt.Build("bed", bed => bed.Colour(0xC4B292, 0xD8C6A4).Lathe(26, (1.22f, 0), (1.22f, 0.2f), (1.04f, 0.2f))
            .Colour(0x5C9C44, 0x78BC58).Lathe(26, (1.04f, 0.19f), (0, 0.2f)), (0, 1));

    readonly Toy?[] standing = new Toy?[UnitGrid.Places];
    readonly GroundMark[] marks = new GroundMark[UnitGrid.Places];

    /// <summary>What sees the square.</summary>
    public required Camera Eye { get; init; }

    protected override void Created()
    {
        foreach (var (place, spot) in spots.Index())
        {
            if (place != middle) // the square has a stand there
                Object.Child("stand", spot with { Y = 0 }).Add(new Figure { Shape = place < UnitGrid.Heroes ? stand : bed, IsStill = true });
            marks[place] = Object.Child("mark", spot + new Vector3(0, 0.02f, 0)).Add(new GroundMark { Reach = 0.98f, Line = 0.09f });
        }
    }

    public void Show(int place, AutoBattlerUnit? unit, bool isNew = false)
    {
        var figure = unit is null ? null : unit.typeOfActor == GameVars.TypeOfActor.hero ? $"{unit.typeOfCategory}_skin_{unit.skin}" : $"{unit.typeOfCategory}";
        if (standing[place]?.Figure != figure)
        {
            standing[place]?.Object.DestroyNow();
            standing[place] = figure is null ? null : Toy.Add(Object, figure, spots[place]);
        }
        if (standing[place] is not { } toy)
            return;
        toy.Object.SetActive(true);
        toy.Heading = 180 - spots[place].X * 3;
        toy.Size = place < UnitGrid.Heroes ? 0.9f + 0.045f * unit!.level : 0.74f + 0.05f * unit!.level;
        if (isNew)
            toy.Do(place < UnitGrid.Heroes ? "cheer" : "grow");
    }

    public void Lift(int place, bool isCarried) => standing[place]?.Object.SetActive(!isCarried);

    public void Mark(int place, uint? ring, bool isFull)
    {
        var mark = marks[place];
        mark.Form = ring is null ? MarkForm.Dashes : MarkForm.Ring;
        mark.Colour = ring ?? 0x8E5AA8;
        mark.Fill = isFull ? 0.6f : ring is null ? 0.14f : 0.3f;
        mark.Opacity = ring is null && standing[place] is not null ? 0 : 0.9f;
    }

    public Area Of(int place)
    {
        const float foot = 1.2f, half = 1.15f, hero = 2.5f, plant = 1.7f;
        var spot = spots[place];
        var centre = Eye.ToScreen(spot).X;
        var low = Eye.ToScreen(spot - new Vector3(0, 0.24f, foot));
        var high = Eye.ToScreen(spot + new Vector3(0, place < UnitGrid.Heroes ? hero : plant, 0));
        var wide = 2 * (Eye.ToScreen(spot + new Vector3(half, 0, 0)).X - centre);
        return new(centre - wide / 2, low.Y, wide, high.Y - low.Y);
    }
}
