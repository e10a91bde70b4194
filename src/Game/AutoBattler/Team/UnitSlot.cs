using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place in the team, over the figure that stands on the square. While something is carried it says what would happen here.</summary>
sealed class UnitSlot : Element
{
    const float wide = 140, high = 176;
    const uint fits = 0x9CF070, loses = 0xFF9A3C, never = 0xFF5340, gold = 0xFFD640;

    static readonly Surface mark = new() { Corner = 4 }, pill = Theme.Pill with { Fill = Theme.Ground.With(0.88f) };

    readonly UnitInventoryPanel panel;
    readonly Image plus;
    AutoBattlerUnit? unit;
    DropOutcome? foreseen;
    bool isOver;
    int more, price;

    public UnitSlot(UnitInventoryPanel panel, int place)
    {
        this.panel = panel;
        Place = place;
        Name = $"place {place}";
        CatchesPointer = true;
        Size = new(wide, high);
        // So they lie where there is no square.
        Position = place < UnitGrid.Heroes ? new((place - 2) * (wide + 14), 105) : new((place - 5.5f) * (wide + 14), -105);
        Children =
        [
            new Image(Icons.Plus) { Dock = Dock.BottomCentre, Position = new(0, 28), Size = new(30), PassesPointer = true }.As(out plus),
        ];
        Clicked = () => panel.Choose(place);
        DragBegan = _ =>
        {
            if (unit is not null)
                panel.Take(unit, place);
        };
        Dragged = panel.Carry;
        DragEnded = _ => panel.LetGo();
        Dropped = _ => panel.Drop(this);
        EachFrame(Follow);
    }

    public int Place { get; }

    static ITeamYard? Yard => GuiOrganize.instance.OrNull()?.Town.Squad;

    public void Show(AutoBattlerUnit? now, bool isNew = false)
    {
        (unit, foreseen) = (now, null);
        plus.SetActive(unit is null);
        isOver = false;
        Yard?.Show(Place, unit, isNew);
    }

    public static string PictureOf(AutoBattlerUnit unit) =>
        unit.typeOfActor == GameVars.TypeOfActor.hero ? $"toy_{unit.typeOfCategory}_skin_{unit.skin}" : $"toy_{unit.typeOfCategory}";

    /// <param name="levels">How many the carried one brings.</param>
    /// <param name="price">In coins; below 0 what comes back.</param>
    public void Foresee(DropOutcome outcome, int levels, int price) => (foreseen, more, this.price) = (outcome, levels, price);

    public void Carried() => Yard?.Lift(Place, true);

    /// <summary>The pointer is over it with something in hand.</summary>
    public void Hover(bool isOver) => this.isOver = isOver && foreseen is not (null or DropOutcome.Nothing);

    /// <summary>What would happen here; null if nothing would.</summary>
    public string? Foretell() => !isOver ? null : foreseen == DropOutcome.Merges ? string.Format(Localization.Localize("team_merges"), unit!.level + more)
        : IsOffer ? string.Format(Localization.Localize("team_one_more"), Localization.Number(price))
        : Localization.Localize($"team_{foreseen}".ToLowerInvariant()) + Coins(price);

    /// <summary>A line for what something costs, or for what comes back; nothing for what is free.</summary>
    public static string Coins(int price) => price == 0 ? ""
        : "\n<color=#FFD640>" + string.Format(Localization.Localize(price > 0 ? "team_costs" : "team_returns"), Localization.Number(Math.Abs(price))) + "</color>";

    /// <summary>All of this kind stand already, but there is room for one more to be had.</summary>
    bool IsOffer => foreseen == DropOutcome.NoCopy && price > 0;

    uint? Ring => foreseen switch
    {
        null => panel.Chosen == Place ? gold : null,
        DropOutcome.Nothing => null,
        DropOutcome.Replaces => loses,
        >= DropOutcome.OnlyHeroes when !IsOffer => never,
        _ => isOver ? gold : fits,
    };

    void Follow()
    {
        if (Yard is not { } yard)
            return;
        yard.Mark(Place, Ring, isOver || panel.Chosen == Place);
        var there = yard.Of(Place);
        var (from, to) = (Parent!.FromScreen(there.Min), Parent.FromScreen(there.Max));
        (Size, Position) = (to - from, (from + to) / 2 - Parent.Area.Centre);
    }

    protected override void PaintOver(Brush brush)
    {
        var level = unit?.level ?? 0;
        var then = foreseen == DropOutcome.Merges ? level + more : level;
        if (then == 0)
            return;
        const float across = 16, thick = 9, gap = 4;
        var left = Area.Centre.X - (4 * across + 3 * gap) / 2;
        brush.Surface(new(left - 9, Area.Y - 6, 4 * across + 3 * gap + 18, thick + 12), pill, Colour.White);
        var beats = 0.6f + 0.4f * MathF.Sin((float)Clock.Real * 9);
        for (var i = 0; i < 4; i++)
            brush.Surface(new(left + i * (across + gap), Area.Y, across, thick), mark,
                i < level ? 0x18C010 : i < then ? ((Colour)gold).With(beats) : (Colour)0x93AFBE);
    }
}
