using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Victory or defeat, over everything, while the town is set up behind it. Then it opens, and the word finds its place there.</summary>
public sealed class GameOverTransitionScreen : Pane
{
    const float fadeTime = 0.8f, opens = 0.5f, large = 132;

    /// <summary>How the word stands on the page behind: its size, and how far below the window's edge.</summary>
    public const float Small = 56, Edge = 8;

    static readonly Colour winColor = 0x6CD5DB, looseColor = 0x3C0000;

    static GameOverTransitionScreen? shown;

    readonly Element cloth, figures, word;
    readonly Rays rays;

    GameOverTransitionScreen(bool isWon) : base("outcome")
    {
        (Dock, CatchesPointer) = (Dock.Fill, true);
        Children =
        [
            new Element { Dock = Dock.Fill, Alpha = 0, Back = new() { Fill = isWon ? winColor : looseColor, Corner = 0 } }.As(out cloth),
            new Rays
            {
                Size = new(1500), Position = new(0, 40), Alpha = 0,
                Colour = isWon ? Colour.White.With(0.55f) : new Colour(1, 0.3f, 0.25f, 0.16f)
            }.As(out rays),
            new Row
            {
                Dock = Dock.BottomCentre, Position = new(0, isWon ? -40 : -70), Gap = -112, Align = Align.End, Alpha = 0, Children = [.. Team(isWon)]
            }.As(out figures),
            new Letters(Localization.Localize(isWon ? "VICTORY" : "DEFEAT"), large, isWon ? 0xFFD36E : 0xFF9A86,
                leans: !isWon) { Dock = Dock.TopCentre, Position = new(0, -96) }.As(out word),
        ];
        this.Animate(fadeTime, share => (cloth.Alpha, rays.Alpha, figures.Alpha) = (share, share, share), Ease.Linear);
        Add(new Hopping { IsWon = isWon });
        if (isWon)
            Put(new Sparks
            {
                Dock = Dock.TopCentre, Size = new(900, 40), Rate = 46, Speed = 160, Lift = -240, Life = 2.6f, SparkSize = 22,
                Colours = [Theme.Gold, Theme.TeamBlue, Theme.TeamRed, Colour.White, Theme.Violet]
            });
    }

    [Page] static GameOverTransitionScreen Victory() => new(isWon: true);
    [Page("Game over transition screen lost")] static GameOverTransitionScreen Defeat() => new(isWon: false);

    public static bool IsShown => shown.OrNull() is not null;

    public static void Show(bool isWon)
    {
        CloseGameOver();
        var canvas = new Canvas("outcome") { Survives = true, Order = Theme.OverAll - 2 };
        canvas.Children = [shown = new(isWon), new MessageBox()]; // what is asked meanwhile must be seen
    }

    /// <summary>At once, for those who don't go on to the result.</summary>
    public static void CloseGameOver()
    {
        shown.OrNull()?.Canvas!.Destroy();
        shown = null;
    }

    /// <summary>What lies behind can be pressed as soon as it shines through.</summary>
    public static void Open()
    {
        if (shown.OrNull() is not { } screen)
            return;
        shown = null;
        screen.CatchesPointer = false;
        screen.PassesPointer = true;
        foreach (var sparks in screen.Below<Sparks>())
            sparks.IsOn = false;
        screen.word.MoveTo(new(0, -Edge), opens, Ease.InOut);
        screen.word.ScaleTo(Small / large, opens, Ease.InOut);
        screen.Animate(opens, share => (screen.cloth.Alpha, screen.rays.Alpha, screen.figures.Alpha) = (1 - share, 1 - share,
            Math.Max(0, 1 - 2 * share)), Ease.Linear, screen.Canvas!.Destroy);
    }

    static IEnumerable<Element> Team(bool isWon) =>
        from player in GameVars.playersList
        where player.gameTeam == GameVars.gameTeam && player.heroType != GameVars.TypeOfHero.undefined
        let picture = new Image(Pictures.Find($"toy_{player.heroType}_skin_{player.skin}")) { Dock = Dock.Fill, Tint = isWon ? Colour.White : 0xC89A9A }
        select new Element { Size = new(player.playerID == GameVars.playerID ? 430 : 330), Children = [picture] };

    /// <summary>Winners hop, one after the other; losers hang their heads.</summary>
    sealed class Hopping : Component
    {
        public required bool IsWon { get; init; }

        protected override void Frame()
        {
            foreach (var (number, place) in ((GameOverTransitionScreen)Object).figures.Children.Index())
            {
                var beat = MathF.Sin((float)Clock.Real * (IsWon ? 7 : 1.6f) + number * 1.1f);
                place.Children[0].Position = new(0, IsWon ? 46 * Math.Max(0, beat) : -6 + 4 * beat);
                place.Children[0].Angle = IsWon ? 0 : number % 2 == 0 ? 6 : -6;
            }
        }
    }
}
