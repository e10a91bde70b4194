using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The bar with its stages, how far it is, and some advice. It stays from scene to scene until the run is over.</summary>
public sealed class LoadingScreen : Element
{
    const float fullProgress = 435;

    readonly Bar progressBar;
    readonly Label progressText;
    readonly Element stages;
    int shown;

    public LoadingScreen()
    {
        GameTipsLoading.GenereateScreenType(AccountUserLoginData.IfAny?.finishedGames ?? 0);
        (Dock, Back, CatchesPointer) = (Dock.Fill, new() { Fill = 0x4E9CE0, FillBelow = 0xBFE6EE, Corner = 0 }, true);
        Children =
        [
            new Column
            {
                Gap = 26, Align = Align.Centre,
                Children =
                [
                    new Label("Ruckus") { Style = Theme.Title with { Size = 110, Colour = 0xFFD36E, LineHeight = 1 } },
                    new Element
                    {
                        Size = new(fullProgress, 26),
                        Children = [new Bar { Dock = Dock.Fill }.As(out progressBar), new Element { Dock = Dock.Fill, PassesPointer = true }.As(out stages)],
                    },
                    new Label("0%") { Style = Theme.Number with { Size = 26 } }.As(out progressText),
                    new Label { Key = GameTipsLoading.Key, Style = Theme.Heading with { Size = 20 }, Width = 620, Align = Align.Centre },
                ],
            },
        ];
        Add<Progress>();
    }

    [Page] static LoadingScreen Example() => new();

    /// <summary>Over everything, whatever scene comes.</summary>
    public static void Show()
    {
        if (LoadingScreenController.Screen.OrNull() is null)
            LoadingScreenController.Screen = new Canvas("loading") { Survives = true, Order = Theme.OverAll - 1 }.Put(new LoadingScreen());
    }

    public static void Hide()
    {
        if (LoadingScreenController.Screen.OrNull() is { } screen)
            screen.Transform.Parent!.Object.Destroy();
        LoadingScreenController.Screen = null;
    }

    void Fill()
    {
        var count = LoadingScreenController.stageCount;
        progressBar.Value = LoadingScreenController.currentPercentage;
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

    sealed class Progress : ElementComponent
    {
        protected override void Frame()
        {
            base.Frame();
            var isOver = LoadingScreenController.Advance(Clock.RealDelta);
            ((LoadingScreen)Element).Fill();
            if (isOver)
                Hide();
        }
    }
}
