using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Covers a change of scene: with a bar on the way into the city, with advice on the way into the arena. It stays from scene to scene until the run is over.
/// </summary>
public sealed class LoadingScreen : Element
{
    const float fullProgress = 435;

    static readonly Surface track = new()
    {
        Fill = 0x3A3457, FillBelow = 0x2C2745, Corner = 17, Edge = Colour.White.With(0.9f), EdgeWidth = 3, Shadow = 9, ShadowDrop = 4
    };

    readonly Clouds? clouds;
    readonly Element content, stages;
    readonly Bar progressBar;
    readonly Image stripes;
    readonly Label progressText;
    int shown;
    bool isLeaving;

    /// <param name="isClear">What lies behind is worth seeing.</param>
    public LoadingScreen(bool isClear = false)
    {
        (Dock, CatchesPointer) = (Dock.Fill, true);
        if (!isClear)
            clouds = Put(new Clouds());
        content = Put(new Element { Dock = Dock.Fill });
        content.Children =
        [
            new Element
            {
                Dock = Dock.BottomCentre, Position = new(0, 42), Size = new(fullProgress + 10, 36), Back = track,
                Children =
                [
                    new Bar { Dock = Dock.Centre, Size = new(fullProgress, 26), Back = new() { Fill = Colour.Clear } }.As(out progressBar),
                    new Image(Icons.Stripes)
                    {
                        Dock = Dock.Centre, Size = new(fullProgress - 12, 22), KeepsShape = false, Region = new(0, 0, 20, 1),
                        Tint = Colour.White.With(0.18f), Fill = 0,
                    }.As(out stripes),
                    new Element { Dock = Dock.Centre, Size = new(fullProgress, 26), PassesPointer = true }.As(out stages),
                    new Label("0%")
                    {
                        Dock = Dock.Centre, Overflow = Overflow.Run, Style = Theme.Number with { Size = 21, Outline = 0.12f }
                    }.As(out progressText),
                ],
            }.As(out var progress),
            new Label
            {
                Key = $"loading_message{LoadingScreenController.messageIndex}", Dock = Dock.BottomCentre, Position = new(0, 88),
                Padding = (18, 6), Back = Theme.Pill, Style = Theme.Body with { Weight = Weight.Black },
            }.As(out var message),
        ];
        stripes.Add(new AnimateRect { uvAnimationRate = new(-0.8f, 0) });
        progress.SetActive(!LoadingScreenController.showSplashScreen);
        message.SetActive(!LoadingScreenController.showSplashScreen);
        if (LoadingScreenController.showSplashScreen)
        {
            content.Put(new GameTipsLoading { Dock = Dock.BottomLeft, Position = new(20, 20) });
            content.Put(new GameEventHeadline { Dock = Dock.TopStrip, Margin = (0, 22), Height = 60 });
        }
        if (!isClear)
            content.Put(new Traveller());
        EachFrame(Advance);
    }

    [Page] static LoadingScreen ToCity() => new();

    [Page("Loading screen to arena")]
    static LoadingScreen ToArena()
    {
        LoadingScreenController.SetForArena();
        var screen = new LoadingScreen();
        LoadingScreenController.SetForPregame();
        return screen;
    }

    /// <summary>Nothing of the old scene is seen any more.</summary>
    public static bool IsCovering => LoadingScreenController.Screen.OrNull() is not { clouds: not null } screen || screen.isCovering;
    bool isCovering;

    /// <summary>Over everything, whatever scene comes.</summary>
    public static void Show(bool isClear = false)
    {
        if (LoadingScreenController.Screen.OrNull() is { isLeaving: false })
            return;
        var screen = new LoadingScreen(isClear);
        LoadingScreenController.Screen = new Canvas("loading") { Survives = true, Order = Theme.OverAll - 1 }.Put(screen);
        if (screen.clouds is not { } clouds)
            return;
        // The bar comes when nothing lies behind it any more, such as the button that was pressed.
        screen.content.Alpha = 0;
        clouds.Close(() =>
        {
            screen.isCovering = true;
            if (!screen.isLeaving)
                screen.content.AlphaTo(1);
        });
    }

    /// <summary>Opens on what stands behind it now.</summary>
    public static void Hide()
    {
        if (LoadingScreenController.Screen.OrNull() is not { isLeaving: false } screen)
            return;
        LoadingScreenController.Screen = null;
        (screen.isLeaving, screen.CatchesPointer) = (true, false);
        var canvas = screen.Transform.Parent!.Object;
        screen.content.AlphaTo(0, 0.25f, screen.clouds is null ? canvas.Destroy : null);
        screen.clouds?.Open(canvas.Destroy);
    }

    /// <summary>There is something better to see now. The run goes on, but holds nobody.</summary>
    public void StepBack()
    {
        CatchesPointer = false;
        content.AlphaTo(0, 0.4f);
    }

    void Fill()
    {
        var count = LoadingScreenController.stageCount;
        progressBar.Value = stripes.Fill = LoadingScreenController.currentPercentage;
        progressText.Text = $"{(int)(LoadingScreenController.currentPercentage * 100 + 0.001f)}%";
        if (shown == count)
            return;
        shown = count;
        stages.Clear();
        stages.Children =
        [
            .. Enumerable.Range(1, count - 1).Select(i => new Element
            {
                Dock = Dock.Left, Position = new(fullProgress * i / count, 0), Size = new(2, 14), Back = new() { Fill = Theme.Ground.With(0.5f), Corner = 0 },
            }),
        ];
    }

    void Advance()
    {
        if (isLeaving)
            return;
        var isOver = LoadingScreenController.Advance(Clock.RealDelta);
        Fill();
        if (isOver)
            Hide();
    }

    /// <summary>The player's hero, on his way through the clouds.</summary>
    sealed class Traveller : Element
    {
        public Traveller()
        {
            var hero = Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var known)
                && known != GameVars.TypeOfHero.undefined ? known : GameVars.TypeOfHero.grandma;
            (Size, PassesPointer) = (new(300, 420), true);
            Children =
            [
                new Image(Pictures.Find($"flying_glider_skin_{PrefManager.GetSelectedGliderID()}")) { Dock = Dock.TopCentre, Size = new(270) },
                new Image(Pictures.Find($"hanging_{hero}_skin_{PrefManager.GetSelectedSkin(hero)}"))
                {
                    Dock = Dock.BottomCentre, Position = new(-10, 46), Size = new(250)
                },
            ];
            EachFrame(Sway);
        }

        void Sway()
        {
            var now = (float)Clock.Real;
            (Position, Angle) = (new Vector2(46 * MathF.Sin(now * 0.9f), 30 + 22 * MathF.Sin(now * 1.7f)), 5 * MathF.Cos(now * 0.9f));
        }
    }
}
