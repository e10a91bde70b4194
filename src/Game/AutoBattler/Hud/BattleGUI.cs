using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What the player sees and does in an automatic battle: heroes at the right, powers and a plant at the left, levels and elixir below,
/// the score above. The middle belongs to the fight.
/// </summary>
public sealed class BattleGUI : Pane
{
    /// <summary>The way home is open also while the mayor talks.</summary>
    const int overLessons = 600;

    static readonly Colour own = 0x7CC0FF, theirs = 0xFF8A78;

    readonly Pane bars;
    readonly HudMessage centralMessage;
    readonly NumberLabel left, right, clock;
    MessageBox.Message? leaving;

    public BattleGUI(GameManager4AutoBattler battle) : base("battle")
    {
        Battle = battle;
        Dock = Dock.Fill;
        PassesPointer = false;
        Controls = new(this);
        Children =
        [
            new Pane { Dock = Dock.Fill, PassesPointer = true }.As(out bars),
            new Row
            {
                Dock = Dock.TopCentre, Position = new(0, -10), Back = Theme.Plate, Padding = (16, 4), Gap = 18, Height = 48,
                Children = [Side(Sides.Own, own), Count(own).As(out left), Time().As(out clock), Count(theirs).As(out right), Side(Sides.Other, theirs)],
            },
            new Pane
            {
                Dock = Dock.Fill, Order = overLessons, PassesPointer = false,
                Children =
                [
                    new Button
                    {
                        Name = "home", Icon = Icons.Home, Style = Theme.Quiet.ForIcon with { IconSize = 26 }, Dock = Dock.TopRight, Position = new(-14, -10),
                        Size = new(52, 48), Clicked = Leave,
                    }.As(out var home),
                ],
            },
            Controls,
            new HudMessage(Theme.Title with { Size = 62, Outline = 0.1f }, new(0, -150)) { ReplacesOld = true, Swells = true }.As(out centralMessage),
        ];
        home.Add<PressedByEscape>();
        InGameUtils.BattleBars = bars;
        Add(new Driver());
        var roster = battle.actorsDistribution;
        roster.OnEarned += (actor, gain) => Controls.elixirUI.Gather(this, actor.targetPoint.Position, gain);
        roster.OnUpdateGameScore += SetHeroesLeft;
        roster.OnFirstHeroCreated += Controls.ShowGlobalPowers;
        battle.OnBattleOver += _ => MessageBox.TakeBack(leaving);
        battle.OnLeft += (rewards, isWon, leave) =>
        {
            var page = Canvas!.Put(new Pane { Dock = Dock.Fill });
            SetActive(false);
            new WayOn(page, null, leave).Go(rewards, isWon);
        };
        battle.formationScheduler.OnWaveStarted += wave => ShowCentralMessage($"{Localization.Localize("wave_label")} {wave + 1}", 1);
        SetHeroesLeft(0, 0);
    }

    public GameManager4AutoBattler Battle { get; }
    public UIVariant Controls { get; }

    void Leave()
    {
        if (Controls.LetGo()) // Escape first lets go of what is carried
            return;
        if (!Battle.IsUnderWay)
            Battle.HomeButton();
        else
            leaving = MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("battle_leave"),
                AccountUserLoginData.IfAny is { IsOnlyShown: true } ? "" : Localization.Localize("battle_leave_lost"), yes =>
            {
                if (yes)
                    Battle.HomeButton();
            });
    }

    /// <summary>Over the upper half of the field, for so many seconds.</summary>
    public void ShowCentralMessage(string text, float seconds, Colour? colour = null)
    {
        centralMessage.Tint = colour ?? Colour.White;
        centralMessage.DisplayMessage(text, seconds);
    }

    /// <summary>Who fights whom. A demo has names of its own, and a foe without one is called like his troop.</summary>
    (string Own, string Other) Sides => AccountUserLoginData.IfAny is { Demofight: true } ? (GameVars.DEMOPLAYER1, GameVars.DEMOPLAYER2)
        : (AccountUserLoginData.IfAny?.nickName is { Length: > 0 } name ? name : Localization.Localize("player"),
            Localization.Localize(AccountUserLoginData.IfAny?.playersForMatch.player.nickname is { Length: > 0 } other ? other : Battle.Title));

    static Label Side(string name, Colour colour) => new(name)
    {
        HasTags = false, Width = 130, Height = 24, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
        Style = Theme.Body with { Size = 16, Weight = Weight.Black, Colour = colour },
    };

    static NumberLabel Count(Colour colour) => new() { Width = 34, Align = Align.Centre, Style = Theme.Number with { Size = 27, Colour = colour } };

    static NumberLabel Time() => new()
    {
        Width = 92, Align = Align.Centre, Style = Theme.Number with { Size = 26 }, Written = seconds => TimeUtils.ConvertSecToMin(seconds),
    };

    void SetHeroesLeft(int a, int b) => (left.Value, right.Value) = (a, b);

    void Refresh()
    {
        BarRoom.Arrange(bars, bars);
        clock.Value = Battle.actorsDistribution.FirstHero ? 0 : (int)(GameStateController.Instance.OrNull()?.GetTime() ?? 0);
        Controls.Refresh();
    }

    sealed class Driver : Component
    {
        protected override void Frame() => ((BattleGUI)Object).Refresh();
        protected override void Disabled() => ((BattleGUI)Object).Controls.LetGo();
    }
}
