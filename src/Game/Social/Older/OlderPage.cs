using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A page of the earlier town that asks the services for a list: it waits, shows the rows, or says that there are none.</summary>
public abstract class OlderPage : BasePanel
{
    protected OlderPage(string name, string title) : base(name)
    {
        Size = new(820, 580);
        Dock = Dock.Centre;
        Order = Theme.OverAll - 5;
        IsActive = false;
        Children =
        [
            new Column
            {
                Dock = Dock.Fill, Back = Theme.Panel, Padding = 18, Gap = 12, Align = Align.Stretch, Children =
                [
                    new Row
                    {
                        Gap = 12, Children =
                        [
                            new Label { Key = title, Grow = 1, Height = 40, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading }.As(out var label),
                            new Button
                            {
                                Name = "close older", Icon = Icons.Close, Size = new(52, 46), Style = Theme.Quiet.ForIcon,
                                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = () => showHide(false)
                            },
                        ],
                    },
                    new Awaited { Grow = 1 }.As(out var page),
                ],
            },
        ];
        (Title, Page) = (label, page);
    }

    protected Label Title { get; }
    protected Awaited Page { get; }

    /// <summary>Asks anew each time that it is shown.</summary>
    protected abstract void Read();

    public override void showHide(bool show)
    {
        base.showHide(show);
        if (show)
            Again();
    }

    protected void Again()
    {
        Page.Wait();
        Read();
    }

    /// <summary>What an answer of the older kind lists. Anything else offers another try, and is null.</summary>
    protected Dictionary<string, string>[]? ListOf(string reply)
    {
        if (this == null)
            return null;
        try
        {
            if (reply != "") // nobody has answered
                return [.. CityConstructor.parseJSON(reply).OfType<Dictionary<string, string>>()];
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            Log.Error($"This is no list: {reply}");
        }
        Page.Fail(Read);
        return null;
    }

    protected void Show(IEnumerable<Element> rows, EmptyNotice nothing)
    {
        Element[] all = [.. rows];
        if (all.Length == 0)
            Page.ShowNothing(nothing);
        else
            Page.Show(new Scroll { Content = new Column { Gap = 8, Padding = (0, 0, 16, 4), Align = Align.Stretch, Children = all } });
    }

    /// <summary>One of the earlier pages that know no order of their own, over all others.</summary>
    internal static T Over<T>(Element around, T page) where T : Element
    {
        around.Put(new Pane("older over") { Dock = Dock.Centre, Order = Theme.OverAll - 5, Children = [page] });
        return page;
    }

    protected static string FaceOf(string player) => $"avatar_{int.Parse(player) % 30 + 1}";
}
