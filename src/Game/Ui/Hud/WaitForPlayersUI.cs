/*
 * Covers the screen while a match is being found or filled, with a message plate, a row of players
 * and, if a leave action is given, advice and a way out. Callers drive the plate through SetTitle,
 * SetTime and ClearMessage, and the row through Fill. The nested Passing runs each frame: it moves
 * the clock, changes the advice and clears the room once the player has a hero. The newest panel
 * is kept in a static field for Shown, until it is destroyed.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Until a match begins it says for whom it waits and for how long. A player who waits for others may turn back, sees who has come,
/// and has something to read.
/// </summary>
public sealed class WaitForPlayersUI : Pane
{
    const string kWaitForOtherPlayers = "wait_players", kPlayersAreComing = "players_are_coming", kWaitForTeam = "wait_for_team";

    /// <summary>
    /// Set by the constructor, so a second panel takes the place of the first. Passing empties it
    /// on destruction.
    /// </summary>
    static WaitForPlayersUI? shown;

    readonly Label title, time;
    readonly NumberLabel clock;
    readonly Row plate, people;
    readonly GameTipsLoading advice;
    readonly Element patience;
    /// <summary>
    /// The clock counts from the making of the panel, in real time.
    /// </summary>
    readonly double begin = Clock.Real;

    /// <param name="leave">Null where nobody else is awaited: then it is over in a moment.</param>
    public WaitForPlayersUI(Action? leave = null) : base("waiting")
    {
        Dock = Dock.Fill;
        PassesPointer = false;
        shown = this;
        Children =
        [
            new Column
            {
                Dock = Dock.TopCentre, Position = new(0, leave is null ? -66 : -14), Gap = 10, Align = Align.Centre,
                Children =
                [
                    new Row
                    {
                        Back = leave is null ? Theme.Plate : Theme.Plate with { Edge = Theme.Gold, EdgeWidth = 3 }, Padding = (22, 8), Gap = 14,
                        Children =
                        [
                            new Image { Size = new(44), Corner = 12, IsActive = leave is not null }.As(out var anybody),
                            new Column
                            {
                                Gap = 0, Align = Align.Centre, Children =
                                [
                                    new Label { Style = Theme.Small with { Colour = Theme.Paper }, Overflow = Overflow.Run }.As(out time),
                                    new Label { Style = Theme.Heading with { Size = 20 }, Overflow = Overflow.Run }.As(out title),
                                ],
                            },
                            new Element
                            {
                                Size = new(84, 42), Back = Theme.Pill, IsActive = leave is not null,
                                Children = [new NumberLabel { Dock = Dock.Centre, Written = passed => GameInfo.calculateFormatTime(passed), Style = Theme.Number with { Size = 25 } }.As(out clock)]
                            },
                        ],
                    }.As(out plate),
                    new Row { Gap = Theme.Gap }.As(out people),
                ],
            },
            new Element
            {
                Dock = Dock.Fill, IsActive = leave is not null,
                Children =
                [
                    new GameTipsLoading { Dock = Dock.BottomLeft, Position = new(20, 20) }.As(out advice),
                    new HeroMasteryQuestsList { Dock = Dock.TopRight, Position = new(-20, -96) },
                    new Button
                    {
                        Name = "leave", Key = "CANCEL", Dock = Dock.BottomRight, Position = new(-16, 14), Size = new(254, 92), Clicked = leave,
                        Style = Theme.Quiet with { Text = Theme.Quiet.Text with { Size = 28 }, Face = Theme.Quiet.Face with { Corner = 22, LipHeight = 8 } },
                    }.As(out var wayOut),
                ],
            }.As(out patience),
        ];
        // OfType drops the heroes for whom no picture was found, so the changing image has no
        // empty turns.
        anybody.Add(new ChangeImages { Images = [.. Enum.GetValues<GameVars.TypeOfHero>().Select(Pictures.Hero).OfType<Sprite>()] });
        wayOut.Add<PressedByEscape>();
        Add<Passing>();
        // Starts with the plate hidden; the first SetTitle brings it up.
        ClearMessage();
    }

    /// <summary>The one that is seen now.</summary>
    public static WaitForPlayersUI? Shown => shown.OrNull();

    [Page]
    static WaitForPlayersUI Example()
    {
        var panel = new WaitForPlayersUI(() => { });
        panel.SetWaitForOtherPlayers();
        panel.SetTime(12);
        panel.Fill([new() { heroName = "Ann", heroType = GameVars.TypeOfHero.cop }, new() { heroName = "Bob", heroType = GameVars.TypeOfHero.grandma }]);
        return panel;
    }

    /// <summary>The lobby still looks for somebody.</summary>
    public void SetWaitForOtherPlayers() => SetTitle($"{Localization.Localize(kWaitForOtherPlayers)}...");

    /// <summary>All are known, and on their way.</summary>
    public void SetPlayersAreComing()
    {
        // Has to come before SetTitle: it hides the plate and the search time, and SetTitle shows
        // the plate again. The other way round nothing would be seen.
        ClearMessage();
        SetTitle(Localization.Localize(kWaitForTeam));
    }

    /// <summary>
    /// The total comes first here but last in the text: (6, 4) is written as (4/6).
    /// </summary>
    public void SetPlayersAreComing(int totalPlayers, int answeredPlayers)
    {
        ClearMessage();
        SetTitle($"{Localization.Localize(kPlayersAreComing)} ({answeredPlayers}/{totalPlayers})");
    }

    public void SetTitle(string text)
    {
        title.Text = text;
        plate.SetActive(true);
    }

    /// <summary>What is looked for, and how long that takes; 0 says nothing.</summary>
    public void SetTime(int seconds)
    {
        time.Text = $"{Localization.Localize($"gameMode_{GameVars.gameMode}")}  -  {Localization.Localize("search_time")}  {GameInfo.calculateFormatTime(seconds)}";
        // The text is written for 0 as well, only hidden, so ClearMessage can use this to put the
        // line away.
        time.SetActive(seconds != 0);
    }

    public void ClearMessage()
    {
        plate.SetActive(false);
        title.Text = "";
        SetTime(0);
    }

    /// <summary>Something to read for those who wait for nobody.</summary>
    public void ShowAdvice(bool show)
    {
        // Advice, quests and the way out hang on patience together. The button is turned off
        // whatever show says, and nothing in this class turns it on again.
        patience.SetActive(show);
        patience.Below<Button>().First().SetActive(false);
    }

    public void Hide()
    {
        SetActive(false);
        // The canvas goes with the panel, so a hidden panel cannot be shown again; make a new one.
        Canvas.OrNull()?.Destroy();
    }

    /// <summary>Players who have a seat already.</summary>
    public void Fill(IEnumerable<PlayerInfo> players)
    {
        // Each call replaces the whole row, so it needs everybody who is seated and not just the
        // newcomers. Bots are left out, and an empty list leaves an empty row.
        people.Clear();
        people.Children = [.. players.Where(player => !player.isBot).Select(player => new Column
        {
            Width = 110, Gap = 4, Padding = 8, Align = Align.Centre, Back = Theme.Plate,
            Children =
            [
                new Image(Pictures.Hero(player.heroType)) { Size = new(64), Corner = 16 },
                new Label(player.heroName)
                {
                    HasTags = false, Style = Theme.Small with { Colour = Theme.Paper }, Overflow = Overflow.Shorten, MaxSize = new(94, 22)
                },
            ],
        })];
    }

    /// <summary>The clock runs, and there is another piece of advice whenever one has been read. A player with his hero needs the room for the match.</summary>
    sealed class Passing : ElementComponent
    {
        const float toRead = 10;

        /// <summary>
        /// Counts the tips given so far; the remainder by COUNT turns it into the next kind of tip.
        /// </summary>
        int given;
        /// <summary>
        /// The first change comes only after a full ten seconds.
        /// </summary>
        double next = Clock.Real + toRead;

        protected override void Destroyed()
        {
            base.Destroyed();
            // A newer panel may have taken the field already; an old one that dies late must not
            // wipe it out.
            if (shown == Element)
                shown = null;
        }

        protected override void Frame()
        {
            base.Frame();
            var panel = (WaitForPlayersUI)Element;
            // The cast cuts off the fraction: 12.9 seconds still show as 12.
            panel.clock.Value = (int)(Clock.Real - panel.begin);
            // Alpha and not SetActive, because SetTitle and ClearMessage own the active state and
            // this line would overrule them in each frame.
            panel.plate.Alpha = UITutorialControl.instance is { Film.IsOn: true } ? 0 : 1; // a film's black bars would cut through it
            if (GameManager.Instance is { playerHeroInfo: not null })
            {
                // Repeated in each frame, so once the hero is there ShowAdvice(true) cannot bring
                // the advice back for longer than a frame.
                panel.patience.SetActive(false);
                panel.people.SetActive(false);
            }
            if (Clock.Real < next)
                return;
            // Counted from now and not from the last due time, so a long stall brings one new tip
            // and not several in a row.
            next = Clock.Real + toRead;
            // Takes the old count before adding: with a COUNT of 3 the kinds go 0, 1, 2, 0. The
            // kind must be chosen before SetTipsScreen shows it.
            GameTipsLoading.GenereateScreenType(given++ % (int)GameTipsLoading.TypeOfTips.COUNT);
            panel.advice.SetTipsScreen();
        }
    }
}
