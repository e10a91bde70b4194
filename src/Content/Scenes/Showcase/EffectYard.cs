/*
 * A test scene that scatters chosen effects over the town square, with a panel to add them in
 * batches, clear them or go home. AddObject puts a Spot on a new object for each one, and the Spot
 * makes its effect again whenever the last has ended. The objects list holds what lies there and
 * feeds the count, so each change to it is followed by Tell.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Puts effects on the square, as many as one likes, to see what they cost. They come anew as long as they lie there.</summary>
public sealed class EffectYard : Canvas
{
    const float reach = 5, lowest = 1, highest = 10;

    /// <summary>
    /// The choices of the dropdown are made from this array in the same order, so the selected
    /// index leads straight to the template.
    /// </summary>
    static readonly Template[] effects = [.. VisualEffects.All];

    readonly SceneObject place = new("effects");
    readonly List<Spot> objects = [];
    readonly DropDown dropdown;
    readonly Label message;

    internal EffectYard() : base("effects")
    {
        TownSquare.Build().View.Begin(new(new(0, 4.5f, 0), 19, 5));
        Children =
        [
            new Column
            {
                Dock = Dock.TopLeft, Position = new(16, -16), Width = 280, Gap = 10, Padding = 14, Back = Theme.Panel,
                Children =
                [
                    TrialPanel.Purpose(GameVars.SCENE_TESTVFX),
                    new DropDown
                    {
                        Name = "effect", Height = 46, Options = [.. effects.Select(effect => effect.Name)],
                        Changed = chosen => Log.Info(effects[chosen].Name)
                    }.As(out dropdown),
                    new Row
                    {
                        Gap = 8,
                        Children =
                        [
                            .. new[] { 1, 10, 100 }.Select(count => new Button($"+{count}")
                            {
                                Name = $"add {count}", Grow = 1, Clicked = () => AddObject(count)
                            })
                        ]
                    },
                    new Label { Name = "count", Style = Theme.Body }.As(out message),
                    new Button("Clear") { Name = "clear", Style = Theme.Quiet, Clicked = TakeAll },
                    new Button("Back to town") { Name = "quit", Style = Theme.Cool, Clicked = WayToMatch.GoHome },
                ],
            },
            new MessageBox(),
        ];
        dropdown.SetQuietly(0);
        // The old visibility is read before the figures are switched on; the other way round,
        // Destroyed would bring back the wrong state.
        Add(new Figures { WasVisible = outputFPS.visible });
        outputFPS.Show(true);
        Tell();
    }

    void AddObject(int count)
    {
        for (; count > 0; count--)
        {
            // Anywhere within 5 units of the middle to either side, and between 1 and 10 high.
            var at = new System.Numerics.Vector3(Chance.Range(-reach, reach), Chance.Range(lowest, highest), Chance.Range(-reach, reach));
            var item = place.Child("effect", at);
            // The Spot keeps the template chosen now, so a later choice in the dropdown leaves the
            // effects already placed as they are.
            objects.Add(item.Add(new Spot { Effect = effects[dropdown.Selected] }));
        }
        Tell();
    }

    void TakeAll()
    {
        // Destroys the objects before the list forgets them, as the list is how they are found
        // again.
        objects.ForEach(one => one.Object.Destroy());
        objects.Clear();
        Tell();
    }

    void Tell() => message.Text = $"{objects.Count} objects";

    /// <summary>An effect ends by itself: then it begins again.</summary>
    sealed class Spot : Component
    {
        public required Template Effect { get; init; }
        SceneObject? shown;

        protected override void Step()
        {
            // Holds for the first step and again once the effect is gone, so a spot has one effect
            // at a time.
            if (shown == null)
                shown = Effect.Make(Transform);
        }
    }

    /// <summary>Whoever had them before has them afterwards.</summary>
    internal sealed class Figures : Component
    {
        public required bool WasVisible { get; init; }

        /// <summary>
        /// The display is static and outlives this scene, so its state is put back when the canvas
        /// goes.
        /// </summary>
        protected override void Destroyed() => outputFPS.Show(WasVisible);
    }
}
