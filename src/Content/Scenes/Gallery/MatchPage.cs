/*
 * Lays a mock match display over the page: score, minimap, health bars, messages, a stick,
 * abilities and a purse. The constructor places them with fixed sample values, and no match state
 * is read. Stick and Ability do work of their own, the first by following the pointer and the
 * second by painting its waiting time over the button.
 */
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What lies over a match: as much as a real one shows.</summary>
[Page("Match")]
sealed class MatchPage : Element
{
    public MatchPage()
    {
        (Dock, Margin) = (Dock.Fill, 20);
        // The minimap marks run along a spiral, 2.4 radians and 4 units further each time: the
        // radius goes from 18 to 78 and so stays within the half width of 95. The first four are
        // larger and edged. The health bars stand in two rows of five: index 7 has column 2 and
        // row 1, so it lies at (0, 70).
        Children =
        [
            new Row
            {
                Dock = Dock.TopCentre, Gap = 16, Padding = (20, 8), Back = Theme.Pill,
                Children =
                [
                    new Label("12")
                    {
                        Style = Theme.Number with { Colour = 0x7CC0FF, Size = 26 }
                    }, new Image(Icons.Clock) { Size = new(26) }, new Label("08:42") { Style = Theme.Number with { Size = 24 } },
                    new Label("9") { Style = Theme.Number with { Colour = 0xFF8C80, Size = 26 } },
                ],
            },
            new Element
            {
                Name = "minimap", Dock = Dock.TopLeft, Size = new(190, 190),
                Back = new() { Fill = 0x6FB04E, FillBelow = 0x5A9A3E, Corner = 18, Edge = Theme.Ground, EdgeWidth = 4, Shadow = 10, ShadowDrop = 4 },
                Children = [.. Enumerable.Range(0, 16).Select(index => new Element
                {
                    Position = new(MathF.Cos(index * 2.4f) * (18 + index * 4), MathF.Sin(index * 2.4f) * (18 + index * 4)), Size = new(index < 4 ? 18 : 9),
                    Back = new() { Fill = index % 2 == 0 ? Theme.TeamBlue : Theme.TeamRed, Corner = 20, Edge = Colour.White, EdgeWidth = index < 4 ? 2 : 0 },
                })],
            },
            .. Enumerable.Range(0, 10).Select(index => new HealthBar(index) { Position = new(-330 + index % 5 * 165, -60 + index / 5 * 130) }),
            new Column
            {
                Dock = Dock.Left, Gap = 4, Position = new(0, -70),
                Children = [new Label("[7CC0FF]Amy[-] took down [FF8C80]Butcher[-]") { Style = Theme.Body with { Outline = 0.1f } },
                    new Label("[FF8C80]Ninja[-] is on a rampage!") { Style = Theme.Body with { Outline = 0.1f } }],
            },
            new Stick { Dock = Dock.BottomLeft, Margin = 20 },
            new Ability(Icons.Sword, 108, 0) { Dock = Dock.BottomRight, Margin = 16 },
            new Ability(Icons.Bomb, 76, 0.35f) { Dock = Dock.BottomRight, Position = new(-140, 22) },
            new Ability(Icons.Flame, 76, 0) { Dock = Dock.BottomRight, Position = new(-116, 112) },
            new Ability(Icons.Shield, 76, 0.8f) { Dock = Dock.BottomRight, Position = new(-28, 144) },
            new Row
            {
                Dock = Dock.TopRight, Gap = 10,
                Children = [new Purse(Icons.Coin, "640"), new Button { Icon = Icons.Gear, Style = Theme.Quiet.ForIcon }],
            },
        ];
    }

    sealed class HealthBar : Element
    {
        /// <summary>
        /// Takes an index from 0 to 9. The trail falls more slowly than the value, so that some of
        /// it shows behind the bar: index 9 has 0.19 against 0.55. From index 12 on the value would
        /// drop below zero.
        /// </summary>
        public HealthBar(int index)
        {
            (Size, PassesPointer) = (new(96, 30), true);
            // The first five are ours and the rest enemies, each side numbered from 1, so index 7
            // reads "Enemy 3".
            var isOurs = index < 5;
            Children =
            [
                new Label($"{(isOurs ? "Player" : "Enemy")} {index % 5 + 1}") { Dock = Dock.TopCentre,
                    Style = Theme.Small with { Size = 13, Outline = 0.12f, Colour = Colour.White } },
                new Bar
                {
                    Dock = Dock.BottomStrip, Height = 12, Value = 1 - index * 0.09f, Trail = 1 - index * 0.05f,
                    Colour = isOurs ? 0x6CCB5F : Theme.TeamRed
                },
            ];
        }
    }

    sealed class Stick : Element
    {
        public Stick()
        {
            Size = new(150);
            Back = new() { Fill = Colour.White.With(0.12f), Corner = 100, Edge = Colour.White.With(0.3f), EdgeWidth = 3 };
            Children = [new Element { Size = new(64), Back = Theme.Knob }.As(out var knob)];
            // Press and drag share one handler, so the knob jumps to the pointer at the first
            // touch and does not wait for a movement.
            Pressed = Dragged = pointer =>
            {
                // Measures from the middle of the stick, in its own coordinates. Anything longer
                // than 50 is cut to 50 in the same direction: (60, 80) has length 100 and becomes
                // (30, 40). The test also keeps a zero length out of the division.
                var way = FromScreen(pointer.Position) - Area.Centre;
                knob.Position = way.Length() > 50 ? way / way.Length() * 50 : way;
            };
            // Goes back to the middle, the zero that way is measured from.
            Released = _ => knob.MoveTo(default, 0.1f);
        }
    }

    sealed class Ability : Button
    {
        /// <summary>
        /// A share of the full wait, with 0 for ready. The icon and the number read it only once,
        /// in the constructor, so a changing value would have to reach them too.
        /// </summary>
        readonly float waiting;

        /// <summary>
        /// With 0.8 the icon is grey and the label reads "8"; with 0 the icon has its colours and
        /// the label is empty.
        /// </summary>
        public Ability(Icon icon, float size, float waiting)
        {
            (Size, this.waiting) = (new(size), waiting);
            Back = new() { Fill = 0x6F6797, FillBelow = 0x453E66, Corner = 100, Edge = Theme.Ground, EdgeWidth = 4, Shadow = 8, ShadowDrop = 4 };
            Children =
            [
                new Image(icon) { Size = new(size * 0.6f), IsGrey = waiting > 0 },
                new Label(waiting > 0 ? $"{waiting * 10:0}" : "") { Style = Theme.Title with { Size = size * 0.4f } },
            ];
        }

        protected override void PaintOver(Brush brush)
        {
            // The arc covers the part already waited: 0.8 leaves 360 * 0.2 = 72 degrees. Its
            // radius is 2 less than half the width, which keeps it inside the button.
            if (waiting > 0)
                brush.Arc(Area.Centre, Area.Width / 2 - 2, 5, 0, 360 * (1 - waiting), Theme.Gold);
        }
    }
}
