using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place in the team, with whoever stands on it. While something is carried it says what would happen here.</summary>
sealed class UnitSlot : Element
{
    public const float Wide = 140, High = 176;

    static readonly Colour fits = 0x9CF070, loses = 0xFF9A3C, never = 0xFF5340, gold = 0xFFD640;
    static readonly Surface mark = new() { Corner = 4 }, pill = Theme.Pill with { Fill = Theme.Ground.With(0.88f) };

    readonly UnitInventoryPanel panel;
    readonly Image figure, plus;
    readonly Label line;
    AutoBattlerUnit? unit;
    DropOutcome? foreseen;
    int more;

    public UnitSlot(UnitInventoryPanel panel, int place)
    {
        (this.panel, Place, Name, CatchesPointer, Size) = (panel, place, $"place {place}", true, new(Wide, High));
        Children =
        [
            new Image { Dock = Dock.BottomCentre, Position = new(0, 26), Size = new(place < UnitGrid.Heroes ? 136 : 104), PassesPointer = true }.As(out figure),
            new Image(Icons.Plus) { Dock = Dock.BottomCentre, Position = new(0, 40), Size = new(30), PassesPointer = true }.As(out plus),
            new Label
            {
                Dock = Dock.TopCentre, Position = new(0, 22), Width = Wide + 6, Align = Align.Centre, Padding = (8, 4), Back = pill, PassesPointer = true,
                Style = Theme.Body with { Size = 16, Weight = Weight.Black }, IsActive = false,
            }.As(out line),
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
    }

    public int Place { get; }

    public void Show(AutoBattlerUnit? now, bool isNew = false)
    {
        (unit, foreseen) = (now, null);
        plus.SetActive(unit is null);
        figure.SetActive(unit is not null);
        line.SetActive(false);
        figure.Alpha = 1;
        if (unit is null)
            return;
        figure.Sprite = Pictures.Find(PictureOf(unit));
        if (isNew)
            figure.PopIn();
    }

    public static string PictureOf(AutoBattlerUnit unit) =>
        unit.typeOfActor == GameVars.TypeOfActor.hero ? $"toy_{unit.typeOfCategory}_skin_{unit.skin}" : $"toy_{unit.typeOfCategory}";

    /// <param name="levels">How many the carried one brings.</param>
    public void Foresee(DropOutcome outcome, int levels) => (foreseen, more) = (outcome, levels);

    public void Carried() => figure.Alpha = 0.3f;

    /// <summary>The pointer is over it with something in hand.</summary>
    public void Hover(bool isOver)
    {
        line.SetActive(isOver && foreseen is not (null or DropOutcome.Nothing));
        if (line.IsActive)
            line.Text = foreseen == DropOutcome.Merges ? string.Format(Localization.Localize("team_merges"), unit!.level + more)
                : Localization.Localize($"team_{foreseen}".ToLowerInvariant());
    }

    protected override void Paint(Brush brush)
    {
        var area = Area;
        var tone = foreseen switch
        {
            null => panel.Chosen == Place ? gold : 0xE8D8B4,
            DropOutcome.Nothing => 0xE8D8B4,
            DropOutcome.Replaces => loses,
            >= DropOutcome.OnlyHeroes => never,
            _ => line.IsActive ? gold : fits,
        };
        var stand = new Area(area.X + 8, area.Y + 12, area.Width - 16, 46);
        brush.Surface(stand, new() { Fill = Place < UnitGrid.Heroes ? 0xD8C6A4 : 0x78BC58, Corner = 23, Edge = tone, EdgeWidth = 4, Lip = 0x8A7450, LipHeight = 8 },
            Colour.White);
    }

    protected override void PaintOver(Brush brush)
    {
        var level = unit?.level ?? 0;
        var then = foreseen == DropOutcome.Merges ? level + more : level;
        if (then == 0)
            return;
        const float wide = 16, high = 9, gap = 4;
        var left = Area.Centre.X - (4 * wide + 3 * gap) / 2;
        brush.Surface(new(left - 9, Area.Y + 2, 4 * wide + 3 * gap + 18, high + 12), pill, Colour.White);
        for (var i = 0; i < 4; i++)
            brush.Surface(new(left + i * (wide + gap), Area.Y + 8, wide, high), mark, i < level ? 0x18C010 : i < then ? gold : (Colour)0x93AFBE);
    }
}
