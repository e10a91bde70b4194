using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Hangs over its building wherever the camera goes: its name, its level, and whether somebody is at work there.</summary>
sealed class BuildingSign : Button
{
    const float edge = 12;

    readonly BuildingUI building;
    readonly Label level;
    readonly Row work;
    readonly NumberLabel clock;
    readonly CountedNotification badge;

    /// <param name="opened">It was pressed, but not held.</param>
    internal BuildingSign(BuildingUI building, Action opened)
    {
        this.building = building;
        Name = building.buildingType.ToString();
        Back = Theme.Plate with { Corner = 14 };
        MinSize = new(60, 40);
        Pivot = new(0.5f, 0);
        Children =
        [
            new Row
            {
                Dock = Dock.Fill, Padding = (6, 5, 12, 5), Gap = 8, PassesPointer = true,
                Children =
                [
                    new Label
                    {
                        MinSize = new(30, 28), Align = Align.Centre, Back = Theme.TabMark with { Corner = 9 },
                        Style = Theme.Number with { Size = 18, Colour = Theme.Ink, Outline = 0 }
                    }.As(out level),
                    new Label { Key = building.buildingType.ToString(), Style = Theme.Body with { Size = 17, Weight = Weight.Black }, Overflow = Overflow.Run },
                    new Row
                    {
                        Gap = 4, Children =
                        [
                            new Image(Icons.Clock) { Size = new(22) },
                            new NumberLabel { Written = Countdown.Write, Style = Theme.Number with { Size = 16 }, Overflow = Overflow.Run }.As(out clock),
                        ],
                    }.As(out work),
                ],
            },
            new CountedNotification
            {
                Position = new(14, 14), CanWait = true, Count = () => CityConstructor.instance.OrNull()?.Next == building ? 1 : 0
            }.As(out badge),
        ];
        Add(new Held { Opened = opened });
        Refresh();
    }

    sealed class Held : HeldHover
    {
        public required Action Opened;

        protected override float Patience => 1;
        protected override void Click() => Opened();
        public override void ShowHover() =>
            HoverDescriptionSystem.On(Element.Canvas!).ShowDescription(((BuildingSign)Element).building.Hover,
                Element.ToScreen(new(0, Element.Height)));
    }

    internal void Refresh()
    {
        level.Text = $"{building.currentLevel}";
        level.SetActive(building.Info is not null); // without services nobody knows
        work.SetActive(building.SecondsLeft > 0);
        badge.RefreshNotifs(null);
        badge.ShowNotifs();
    }

    internal void Follow()
    {
        clock.Value = building.SecondsLeft;
        var place = GuiOrganize.instance.OrNull()?.Town.SignOf(building.buildingType);
        Alpha = place is null ? 0 : 1;
        if (place is not { } at)
            return;
        // No sign is cut off by the window's edge.
        var (window, half) = (Canvas!.Area, Width / 2 + edge);
        var (left, right) = (Parent!.FromScreen(Canvas.ToScreen(new(window.X, 0))).X, Parent.FromScreen(Canvas.ToScreen(new(window.X + window.Width, 0))).X);
        var wanted = Parent.FromScreen(at);
        Position = new Vector2(Math.Clamp(wanted.X, left + half, Math.Max(left + half, right - half)), wanted.Y) - Parent.Area.Centre;
    }
}
