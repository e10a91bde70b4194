using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Victory or defeat, over everything, while the town is set up behind it. Then it opens, and the word finds its place there.</summary>
public sealed class GameOverTransitionScreen : Pane
{
    const float fadeTime = 0.8f, draws = 0.6f, opens = 0.5f, large = 132;

    /// <summary>So faint that nobody sees it; but its pictures are taken meanwhile.</summary>
    const float hidden = 0.004f;

    /// <summary>How the word stands on the page behind: its size, and how far below the window's edge.</summary>
    public const float Small = 56, Edge = 8;

    static readonly Colour winColor = 0x6CD5DB, looseColor = 0x3C0000;

    static GameOverTransitionScreen? shown;

    readonly Element ground, scene, word;
    readonly VictoryIllustration troupe;
    readonly StageCurtain curtain;
    Movement entrance;

    GameOverTransitionScreen(bool isWon) : base("outcome")
    {
        (Dock, CatchesPointer) = (Dock.Fill, true);
        Children =
        [
            new Element { Dock = Dock.Fill, Back = new() { Fill = isWon ? winColor : looseColor, Corner = 0 } }.As(out ground),
            new Element { Dock = Dock.Fill, IsActive = false, Children = isWon ? Sunshine() : [new Downpour(), new Boards(0x5F6F8A, 0x7C88A0, 0xB4BFCE)] }.As(out scene),
            new VictoryIllustration(GameVars.playersList.Where(player => player.gameTeam == GameVars.gameTeam), GameVars.playerID, isWon) { Alpha = hidden }.As(out troupe),
            (isWon ? new StageCurtain(winColor, 0x1F78B4, Theme.Gold) : new StageCurtain(0x6A1016, looseColor, 0xC79A4C)).As(out curtain),
            new Letters(Localization.Localize(isWon ? "VICTORY" : "DEFEAT"), large, isWon ? 0xFFD36E : 0xFF9A86,
                leans: !isWon) { Dock = Dock.TopCentre, Position = new(0, -74) }.As(out word),
        ];
        if (isWon)
            Put(new Sparks
            {
                Dock = Dock.TopCentre, Size = new(900, 40), Rate = 46, Speed = 160, Lift = -240, Life = 2.6f, SparkSize = 22,
                Colours = [Theme.Gold, Theme.TeamBlue, Theme.TeamRed, Colour.White, Theme.Violet]
            });
        SoundManager.PlayOneOf("ui_curtain");
        entrance = this.Animate(fadeTime, share => (ground.Alpha, curtain.Fallen) = (share, share), Ease.InOut, () =>
        {
            Reveal();
            SoundManager.PlayOneOf("ui_curtain");
            entrance = this.Animate(draws, share => curtain.Drawn = share, Ease.InOut);
        });
    }

    static Element[] Sunshine() =>
    [
        new Rays { Size = new(1700), Position = new(0, -20), Colour = Colour.White.With(0.6f) },
        new Boards(0x4FBFCB, 0xE0A83C, 0xFFF3D6),
    ];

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
        screen.entrance.Stop();
        screen.Reveal();
        SoundManager.PlayOneOf("ui_curtain");
        screen.Animate(opens, screen.Leave, Ease.Linear, screen.Canvas!.Destroy);
    }

    void Reveal()
    {
        scene.SetActive(true);
        troupe.Alpha = 1;
        if (Get<Cover>() is null)
            Add(new Cover { Of = Camera.Main });
    }

    /// <summary>The arena can't be seen any more. The town that comes after it draws its first pictures, which take longer, while it waits behind the curtain.</summary>
    sealed class Cover : ElementComponent
    {
        public required Camera? Of { get; init; }

        protected override void Frame()
        {
            base.Frame();
            Element.Canvas!.HidesScene = shown == Element && Camera.Main == Of;
        }
    }

    /// <summary>The team moves to where the same five stand on the square. Only then that can be seen, so they seem to stay.</summary>
    void Leave(float share)
    {
        const float moved = 0.6f, fades = 0.5f;
        var (there, seen) = (Motion.Eased(Math.Min(1, share / moved), Ease.InOut), Math.Max(0, (share - fades) / (1 - fades)));
        (curtain.Gone, curtain.Drawn) = (there, Math.Max(curtain.Drawn, there));
        troupe.Join(there);
        (ground.Alpha, scene.Alpha, troupe.Alpha) = (1 - seen, 1 - seen, Math.Min(1, 2 * (1 - seen)));
    }
}
