using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The clock and the towers that both sides have felled, with all heroes beside them. The own side stands on the left.</summary>
public sealed class GameInfo : Element
{
    readonly NumberLabel timeLabel, killsLeft, killsRight;
    readonly GameStateController? score = GameStateController.Instance.OrNull();
    readonly Row heroesLeft, heroesRight;
    readonly List<TeamHeroIcon> icons = [];

    public GameInfo()
    {
        Dock = Dock.TopCentre;
        Position = new(0, -8);
        Size = new(236, 54);
        Children =
        [
            new Row
            {
                Dock = Dock.Fill, Back = Theme.Plate, Padding = (14, 0, 14, 12), PassesPointer = true,
                Children =
                [
                    new NumberLabel
                    {
                        Value = 0, Style = Theme.Heading, Colour = InGameUtils.GetTeamColorForSide(isLeft: true), Width = 30, Align = Align.Centre
                    }.As(out killsLeft),
                    Tower(),
                    new NumberLabel
                    {
                        Grow = 1, Align = Align.Centre, Style = Theme.Heading with { Size = 22 }, Written = seconds => calculateFormatTime(seconds)
                    }.As(out timeLabel),
                    Tower(),
                    new NumberLabel
                    {
                        Value = 0, Style = Theme.Heading, Colour = InGameUtils.GetTeamColorForSide(isLeft: false), Width = 30, Align = Align.Centre
                    }.As(out killsRight),
                ],
            },
            NameOf(isOwn: true), NameOf(isOwn: false),
            new Row { Anchor = Anchor.At(0, 1), Pivot = new(1, 1), Position = new(-8, 0), Gap = 5 }.As(out heroesLeft),
            new Row { Anchor = Anchor.At(1, 1), Pivot = new(0, 1), Position = new(8, 0), Gap = 5 }.As(out heroesRight),
        ];
        timeLabel.Value = 0;
        if (score is null)
            return;
        score.gameScoreChanged += SetHeroesLeft;
        SetHeroesLeft(score.Score.A, score.Score.B);
    }

    /// <summary>The own side goes by its player.</summary>
    static Label NameOf(bool isOwn) => new(isOwn && !GameVars.spectateMode ? AccountUserLoginData.IfAny?.nickName ?? "" : "")
    {
        Key = GameVars.spectateMode ? isOwn ? "side_blue" : "side_pink" : !isOwn ? "other_team"
            : AccountUserLoginData.IfAny?.nickName is { Length: > 0 } ? null : "own_team",
        HasTags = false, Dock = isOwn ? Dock.BottomLeft : Dock.BottomRight, Position = new(isOwn ? 14 : -14, 5), Width = 100, Height = 15,
        Align = isOwn ? Align.Start : Align.End, Overflow = Overflow.Shorten, PassesPointer = true,
        Style = Theme.Small with { Size = 12, Colour = InGameUtils.GetTeamColorForSide(isOwn).Lighter(0.2f) },
    };

    /// <summary>So that nobody takes the score for kills.</summary>
    static Image Tower() => new(Pictures.AttackTower) { Size = new(18), OwnAlign = Align.Centre };

    /// <summary>The player clicked on somebody's face.</summary>
    public Action<HeroInfo>? HeroPicked { get; init; }

    /// <summary>Whom a spectator looks at.</summary>
    public HeroInfo? Watched { get; set; }

    public static string calculateFormatTime(float seconds) => TimeUtils.ConvertSecToMin((int)seconds);

    public void SetHeroesLeft(int A, int B) => (killsLeft.Value, killsRight.Value) = IsLeft(GameVars.GameTeam.TeamA) ? (A, B) : (B, A);

    static bool IsLeft(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamB == (!GameVars.spectateMode && GameVars.gameTeam == GameVars.GameTeam.TeamB);

    public void AddPlayer(HeroInfo hero)
    {
        if (!icons.Exists(icon => icon.Hero == hero))
            icons.Add((IsLeft(hero.gameTeam) ? heroesLeft : heroesRight).Put(new TeamHeroIcon(hero) { Picked = picked => HeroPicked?.Invoke(picked) }));
    }

    public void Refresh()
    {
        if (GameStateController.Instance is { } clock)
            timeLabel.Value = (int)clock.GetTime();
        for (var i = icons.Count - 1; i >= 0; i--)
            if (icons[i].Hero != null)
                icons[i].Refresh(isWatched: GameVars.spectateMode && icons[i].Hero == Watched);
            else
            {
                icons[i].Destroy();
                icons.RemoveAt(i);
            }
    }

    public void Forget()
    {
        if (score is not null)
            score.gameScoreChanged -= SetHeroesLeft;
    }
}
