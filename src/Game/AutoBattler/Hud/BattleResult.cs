using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One word over the team, what the battle has brought, and the ways on. They come when that is known.</summary>
public sealed class BattleResult : Pane
{
    const float edge = 16, wide = 278;

    /// <summary>Until then the team is looked at anyhow.</summary>
    const float patience = 4.5f;

    static readonly Colour gold = 0xFFD36E, grey = 0xC4CCE0;

    readonly GameManager4AutoBattler? battle;
    readonly bool isWon;
    readonly Column keys;
    readonly Wallet wallet;
    readonly Spinner waits;
    GameOverInfo? rewards;
    bool isTold;

    /// <param name="unspent">Elixir that the player still had, and could have used.</param>
    public BattleResult(GameManager4AutoBattler? battle, bool isWon, float unspent = 0) : base("result")
    {
        (this.battle, this.isWon) = (battle, isWon);
        Dock = Dock.Fill;
        PassesPointer = false;
        Children =
        [
            new Rays { Dock = Dock.TopCentre, Position = new(0, 470), Size = new(1100), Colour = new Colour(1, 0.9f, 0.55f, 0.34f), IsActive = isWon },
            new Sparks
            {
                Dock = Dock.TopStrip, Height = 40, PassesPointer = true, IsActive = isWon, Rate = 26, Speed = 90, Lift = -110, Life = 4.5f, SparkSize = 17,
                Colours = [Theme.Gold, Theme.TeamBlue, Theme.TeamRed, Theme.Green, Theme.Violet],
            },
            new Label
            {
                Key = isWon ? "VICTORY" : "DEFEAT", Dock = Dock.TopCentre, Position = new(0, -26), PassesPointer = true,
                Style = Theme.Title with { Size = 92, Outline = 0.08f, Colour = isWon ? gold : grey },
            }.As(out var word),
            new Label
            {
                Key = "battle_unspent", Values = [(int)unspent], Dock = Dock.TopCentre, Position = new(0, -142), Padding = (18, 9), MaxSize = new(440, 104),
                Back = Theme.Plate, Align = Align.Centre, Style = Theme.Body, PassesPointer = true, IsActive = !isWon && unspent > 0,
            },
            new Wallet(("soft", (AccountUserLoginData.IfAny?.Soft ?? 0) - (battle?.CoinsInBox ?? 0), null)) { Dock = Dock.TopRight, Position = new(-edge, -14) }.As(out wallet),
            new Spinner { Dock = Dock.BottomRight, Position = new(-edge - wide / 2 + 30, 60), Size = new(60), IsActive = false }.As(out waits),
            new Column { Dock = Dock.BottomRight, Position = new(-edge, 14), Width = wide, Gap = 10 }.As(out keys),
        ];
        word.PopIn();
        if (battle is null)
            return;
        battle.OnRewards += Show;
        Transform.After(patience, () => waits.SetActive(!isTold));
        battle.OnRematchFailed += SayThatNobodyComes;
    }

    [Page] static BattleResult Victory() => Example(isWon: true);
    [Page("Battle result lost")] static BattleResult Defeat() => Example(isWon: false);
    [Page("Battle result that pays less")] static BattleResult PaysLess() => Example(isWon: true, paysLess: true);

    static BattleResult Example(bool isWon, bool paysLess = false)
    {
        var page = new BattleResult(null, isWon, unspent: 155);
        var rewards = new GameOverInfo(paysLess
            ? """{"pays_less":true,"soft_sum":5,"deck_info":{"deck_type":"battle1Deck","cards_won":1}}"""
            : $$"""{"soft_sum":30,"deck_info":{"deck_type":"battle1Deck","cards_won":3},"league_points":{{(isWon ? 12 : -6)}} }""", 1, 2);
        page.Show(rewards, rewards, mayPlayAgain: true);
        return page;
    }

    /// <param name="last">What of it this battle has brought; the purse has the rest already.</param>
    void Show(GameOverInfo? rewards, GameOverInfo? last, bool mayPlayAgain)
    {
        this.rewards = rewards;
        isTold = true;
        waits.SetActive(false);
        var isLate = last is null && AccountUserLoginData.IfAny is { offlineMode: false, IsOnlyShown: false };
        keys.Children =
        [
            .. rewards is null ? [] : (Element[])[new GameOverRewards(rewards, isWon, wallet, last ?? new("", 0, 0))],
            new Label { Key = "battle_rewards_late", Style = Theme.Body, Back = Theme.Plate, Padding = (14, 8), IsActive = isLate },
            new Label { Key = "battle_pays_less", Style = Theme.Small, Back = Theme.Plate, Padding = (14, 8), IsActive = last is { PaysLess: true } },
            new Button
            {
                Name = "rematch", Key = "rematch", Height = 46, Style = Theme.Cool with { Text = Theme.Cool.Text with { Size = 19 } },
                IsActive = mayPlayAgain, Clicked = Rematch,
            },
            new Button
            {
                Name = "continue", Key = "continue", Height = 92, Clicked = GoOn,
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 36 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
            }.As(out var on),
        ];
        Input.Take(Key.Escape); // the press that has called this would leave it at once
        on.Add<PressedByEscape>();
        foreach (var (number, part) in keys.Children.Index())
            part.PopIn(number * 0.15f);
    }

    void Use(bool isUsable)
    {
        foreach (var key in keys.Below<Button>())
            key.IsUsable = isUsable;
    }

    void Rematch()
    {
        Use(false);
        battle?.Rematch();
    }

    void SayThatNobodyComes()
    {
        Use(true);
        Hints.Tell(keys.Below<Button>().First(), "rematch_failed");
    }

    void GoOn()
    {
        Use(false);
        new WayOn(this, null, () => battle?.ContinueToGameOverScene()).Go(rewards, isWon);
    }
}
