/*
 * Lays a panel at the lower edge with the players in the room, a line of advice and a button that
 * calls the leave action. Whoever owns it calls Fill when the company changes. The advice needs no
 * call: the nested component sits on the label and gives it a new text key every ten seconds.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Who has come to the room while the others are awaited, some advice meanwhile, and the way out again.</summary>
public sealed class WaitingPanel : Element
{
    readonly Row people;

    public WaitingPanel(Action leave)
    {
        Dock = Dock.Fill;
        Children =
        [
            new Column
            {
                Dock = Dock.BottomCentre, Position = new(0, 32), Padding = Theme.GapLarge, Gap = Theme.Gap, Back = Theme.Panel, Align = Align.Centre,
                Children =
                [
                    new Label { Key = "waiting_for_players", Style = Theme.Heading },
                    new Row { Gap = Theme.Gap }.As(out people),
                    new Label { Style = Theme.Body, Width = 560, Align = Align.Centre }.As(out var advice),
                    new Button { Name = "leave", Key = "leave", Style = Theme.Quiet, Size = new(200, 52), Clicked = leave },
                ],
            },
        ];
        // It has to lie on the label itself, since its Frame casts the element it is on to Label.
        advice.Add<Advice>();
    }

    [Page]
    static WaitingPanel Example()
    {
        var panel = new WaitingPanel(() => { });
        panel.Fill([new() { heroName = "Ann", heroType = GameVars.TypeOfHero.cop }, new() { heroName = "Bob", heroType = GameVars.TypeOfHero.grandma }]);
        return panel;
    }

    public void Fill(IEnumerable<PlayerInfo> players)
    {
        // The old cards go first, so each call must bring the full list. Bots get no card.
        people.Clear();
        people.Children = [.. players.Where(player => !player.isBot).Select(player => new Column
        {
            Width = 110, Gap = 4, Align = Align.Centre,
            Children =
            [
                new Image(Pictures.Hero(player.heroType)) { Size = new(72), Corner = 16 },
                new Label(player.heroName) { Style = Theme.Small with { Colour = Theme.Paper }, MaxSize = new(110, 22) },
            ],
        })];
    }

    /// <summary>Another piece of advice whenever one has been read.</summary>
    sealed class Advice : ElementComponent
    {
        const float toRead = 10;

        int given;
        /// <summary>
        /// Starts at 0 and not ten seconds ahead, so the label has its text from the first frame
        /// on.
        /// </summary>
        double next;

        protected override void Frame()
        {
            if (Clock.Real < next)
                return;
            next = Clock.Real + toRead;
            // Chooses the tip for the static Key that the next line reads, so the two must stay in
            // this order.
            GameTipsLoading.GenereateScreenType(given++ % (int)GameTipsLoading.TypeOfTips.COUNT);
            ((Label)Element).Key = GameTipsLoading.Key;
        }
    }
}
