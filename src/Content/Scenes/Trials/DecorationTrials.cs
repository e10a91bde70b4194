using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Small things that move by themselves, and that no place of the game has.</summary>
static class DecorationTrials
{
    public static void Build()
    {
        var ground = HeroTrials.Ground("decorations").Object;
        var panel = new TrialPanel("decorations");
        var candle = Thing("toaster", -3);
        var flame = candle.Add(new CandleFlameAnimation { minScaleFactor = 0.8f, maxScaleFactor = 1.2f });
        var effect = candle.Add(new AnimationVisualEffect { animationKey = "flicker", fixedPosition = true });
        var tiled = Thing("toaster", 0).Add<TilingUVS>();
        panel.Put(new Image(Pictures.Find("toy_toaster")) { Name = "sheet", Dock = Dock.BottomLeft, Position = new(30, 30), Size = new(110) })
            .Add(new AnimatedTextureUVSimple { sheet = [.. new[] { "avatar_1", "avatar_2", "avatar_3", "avatar_4" }.Select(Pictures.Find).OfType<Sprite>()] });
        var red = panel.Put(new Image(Pictures.Find("avatar_1")) { Name = "red", Dock = Dock.BottomLeft, Position = new(160, 30), Size = new(110) });
        var slide = panel.Put(new Image(Pictures.Find("avatar_2")) { Name = "slide", Dock = Dock.BottomLeft, Position = new(290, 30), Size = new(110) });
        var ends = 0;
        var relay = ground.Add(new AnimationFinishAction { animationFinished = () => ends++ });

        panel.With("paint it red", () => red.Add<TextDrawTest>())
            .With("slide until it is there", () => slide.Add(new AnimationUpdate { Animation = new Slide(slide) }))
            .With("hide the second toaster", tiled.HideEffect).With("show the second toaster", tiled.ShowEffect)
            .With("a wide toaster", () => tiled.adjustUVTiling(new(2, 1)))
            .With("a toaster that nobody draws", () => ground.Add(new TurnOffRenderer { objects = [Thing("toaster", 3)] }))
            .With("a toaster for the best picture alone", () =>
            {
                Thing("toaster", -6).Add(new AmbientLevel { Level = 3 });
                var sweeper = ground.Add(new AmbientLevelOptimization { Destroy = true });
                sweeper.After(2, () => sweeper.Filter(0));
            })
            .With("a better picture", QualityManager.increaseQualityLevel).With("a plainer picture", QualityManager.decreaseQualityLevel)
            .With("the picture as it was left", QualityManager.updateQualityLevel)
            .With("a phone with a cut-out", () =>
            {
                (Device.NotchSize, Device.BottomNotchSize) = (60, 30);
                red.Add(new OffsetElementForNotch { orentation = OffsetElementForNotch.OffsetDirection.DOWN });
                slide.Add(new OffsetElementForNotch { orentation = OffsetElementForNotch.OffsetDirection.LEFT });
                (Device.NotchSize, Device.BottomNotchSize) = (0, 0);
            }).With("a clip ends", () => relay.OnClipEvent("", 0))
            .Telling(() => $"flame {flame.Offsets.Scale:0.00}, effect {effect.Key}{(effect.FixedPosition ? " in its place" : "")}, {ends} clips ended");

        SceneObject Thing(string figure, float x)
        {
            var thing = ground.Child(figure, new(x, 0, 0));
            thing.Add(new Figure { Shape = Figures.Get(figure).Shape });
            return thing;
        }
    }

    sealed class Slide(Element thing) : IAnimation
    {
        const float step = 4, end = 700;

        public void Play(Action finished)
        {
            thing.Position += new Vector2(step, 0);
            if (thing.Position.X >= end)
                finished();
        }
    }
}
