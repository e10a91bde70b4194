using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Slides in from the right, below the money, and leaves the page in use: talk, today's quests, friends.</summary>
public sealed class Drawer : BasePanel
{
    public const float Wide = 420;

    static readonly Surface
        face = new() { Fill = 0x3A3457, FillBelow = 0x2C2745, Corner = 22, RoundBottom = false, Edge = 0x4F4875, EdgeWidth = 2, Shadow = 26 },
        tab = new() { Fill = Theme.Ground.With(0.4f), Corner = 14 }, chosen = Theme.TabMark with { Corner = 14 };

    /// <summary>The page that it belongs to.</summary>
    internal BasePanel? Beside { get; set; }

    /// <param name="beside">Stands beside the title.</param>
    public Drawer(string key, Element body, Element? beside = null) : this(new Row
    {
        Gap = 12, Children =
        [
            new Label { Key = key, Grow = 1, Height = 44, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 28 } },
            .. beside is null ? (Element[])[] : [beside]
        ],
    }, body, key) { }

    /// <summary>With parts that have a picture each, in place of a title.</summary>
    /// <param name="first">The part that is open.</param>
    public Drawer(string key, int first, params (string Picture, string Key, Func<Element> Open)[] parts) : this(new Row { Gap = 6 }, new Element(), key)
    {
        var (head, body) = ((Row)Children[0].Children[0].Children[0], Children[0].Children[1]);
        head.Children = [.. parts.Select((part, number) => new Button
        {
            Name = $"tab {part.Key}", Grow = 1, Height = 52, Clicked = () => Choose(number), Children =
            [
                new Image(Pictures.Find(part.Picture)) { Dock = Dock.TopCentre, Position = new(0, 3), Size = new(36), Corner = 9, PassesPointer = true },
                new Label
                {
                    Key = part.Key, Dock = Dock.BottomStrip, Margin = (5, 0, 5, 1), Height = 19, Align = Align.Centre, Fits = true,
                    Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Body with { Size = 15, Weight = Weight.Black }
                },
            ],
        })];
        Choose(first);

        void Choose(int number)
        {
            foreach (var (place, button) in head.Children.Index())
            {
                button.Back = place == number ? chosen : tab;
                button.Below<Label>().First().Tint = place == number ? Theme.Ink : Colour.White;
            }
            var open = parts[number].Open();
            open.Dock = Dock.Fill;
            body.Children = [open];
            open.RiseIn();
        }
    }

    Drawer(Element head, Element body, string key) : base(key)
    {
        Dock = Dock.RightStrip;
        Order = Theme.OverAll - 5;
        Margin = (0, HubPage.Head - 6, 0, 0);
        Width = Wide;
        Back = face;
        CatchesPointer = true;
        (head.Grow, body.Grow) = (1, 1);
        Children =
        [
            new Column
            {
                Dock = Dock.Fill, Margin = (18, 10, 18, 14), Gap = 10, Children =
                [
                    new Row
                    {
                        Height = 52, Gap = 10, Children =
                        [
                            head, new Button
                            {
                                Name = "close", Icon = Icons.Right, Size = new(52, 48), Style = Theme.Quiet.ForIcon with { IconSize = 24 },
                                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = Close
                            }.As(out var close),
                        ],
                    },
                    body,
                ],
            },
        ];
        close.Add<PressedByEscape>();
        Slide(Wide, 0);
    }

    /// <summary>A press on the town beside it closes it.</summary>
    internal bool ClosesBeside { get; init; }

    /// <summary>The drawer is on its way out.</summary>
    internal bool IsLeaving { get; private set; }

    /// <summary>Called when it sets out.</summary>
    internal Action? Leaves { get; set; }

    public void Close()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        Leaves?.Invoke();
        Slide(0, Wide, () =>
        {
            Dismiss();
        });
    }

    void Slide(float from, float to, Action? done = null) => this.Animate(0.24f, share => Position = new(from + (to - from) * share, 0), Ease.Out, done);
}
