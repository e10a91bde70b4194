using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>A chest that opens by itself; a press brings the next one.</summary>
[Page("Opening chest", IsWindow = true)]
sealed class ChestPage : Element
{
    public ChestPage()
    {
        Dock = Dock.Fill;
        var stage = Add<Stage>();
        Children =
        [
            new Button("Next chest")
            {
                Name = "next chest", Dock = Dock.BottomCentre, Position = new(0, 30), Size = new(220, 60), Clicked = stage.Next,
            },
        ];
    }

    /// <summary>Lies in the scene as long as the page is open.</summary>
    sealed class Stage : Component
    {
        const int kinds = UICoinHandler.OwnBoxes + 6;

        SceneObject? chest, camera;
        int kind;

        protected override void Created()
        {
            base.Created();
            camera = new("camera");
            camera.Add(new Camera { FieldOfView = 30 });
            camera.Transform.Place(new(0, 2.6f, -7), Turn.Euler(14, 0, 0));
            Next();
        }

        internal void Next()
        {
            if (chest is not null)
                chest.Destroy();
            var model = Figures.Get($"deck_box_{kind++ % kinds}");
            chest = new(model.Name);
            chest.Transform.Rotation = Turn.Heading(200);
            chest.Add(new Figure { Shape = model.Shape });
            chest.Add(new ChestStateController { anim = chest.Add(new Animator { Machine = model.Machine }) });
        }

        protected override void Destroyed()
        {
            camera?.Destroy();
            chest?.Destroy();
            base.Destroyed();
        }
    }
}
