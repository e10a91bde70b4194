using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Game;

/// <summary>An arrow beside a button that a new player hasn't found yet. It goes with the next press, whatever that is.</summary>
public sealed class ArrowTutorialController : Element
{
    const float large = 62, swing = 9, swings = 1.1f;

    static readonly Icon arrow = Icons.Thing(new Icon.Layer(Theme.Gold, Poly(3, 6, 22, 32, 22, 32, 8, 60, 32, 32, 56, 32, 42, 6, 42)));

    readonly Element target;

    ArrowTutorialController(Element target)
    {
        this.target = target;
        (Name, Size, PassesPointer, IsFree) = ("arrow", new(large), true, true);
        Children = [new Image(arrow) { Dock = Dock.Fill }];
        Add<Follower>();
    }

    /// <summary>At the left of a button, in place of an older arrow.</summary>
    public static void Point(Element panel, Element button)
    {
        foreach (var older in panel.Children.OfType<ArrowTutorialController>().ToArray())
            older.Destroy();
        panel.Put(new ArrowTutorialController(button));
    }

    sealed class Follower : ElementComponent
    {
        protected override void Frame()
        {
            base.Frame();
            if (Input.WentDown(MouseButton.Left))
            {
                Object.Destroy();
                return;
            }
            var (own, target) = (Element, ((ArrowTutorialController)Element).target);
            var side = target.ToScreen(new(target.Area.Min.X, target.Area.Centre.Y));
            var away = large / 2 + swing * (1 + MathF.Sin((float)Clock.Real * MathF.Tau / swings));
            own.Position = own.Parent!.FromScreen(side) - own.Parent.Area.Centre - new Vector2(away, 0);
        }
    }
}
