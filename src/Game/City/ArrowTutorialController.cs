using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Game;

/// <summary>An arrow beside a button that a new player hasn't found yet. It goes with the next press, whatever that is, and the next arrow comes.</summary>
public sealed class ArrowTutorialController : Element
{
    const float large = 62, swing = 9, swings = 1.1f, toNotice = 1;

    static readonly Icon arrow = Icons.Thing(new Icon.Layer(Theme.Gold, Poly(3, 6, 22, 32, 22, 32, 8, 60, 32, 32, 56, 32, 42, 6, 42)));

    readonly Element target;
    readonly bool isFlipped;
    Action? shown;

    ArrowTutorialController(Element target, bool isFlipped, Action? shown)
    {
        (this.target, this.isFlipped, this.shown) = (target, isFlipped, shown);
        Name = "arrow";
        Size = new(large);
        PassesPointer = true;
        IsFree = true;
        Children = [new Image(arrow) { Dock = Dock.Fill, Angle = isFlipped ? 180 : 0 }];
        Add<Follower>();
    }

    /// <summary>At the left of a button, once the arrows before it have gone.</summary>
    /// <param name="isFlipped">At its right, where something else would be covered.</param>
    /// <param name="shown">Called when the player has had time to notice it: with the press that makes room for it he may leave.</param>
    public static void Point(Element panel, Element button, bool isFlipped = false, Action? shown = null) =>
        panel.Put(new ArrowTutorialController(button, isFlipped, shown) { IsActive = !On(panel).Any() });

    public static void HideTutorialArrow(Element panel)
    {
        foreach (var arrow in On(panel).ToArray())
            arrow.DestroyNow(); // the next one doesn't wait for it
    }

    /// <summary>Something lies over the button, or the panel has made room for something else.</summary>
    bool IsCovered => !IsSeen || Alpha < 1
        || Pointers.Top(target.ToScreen(target.Area.Centre)) is { } top && !Parent!.Below<Element>().Contains(top);

    static IEnumerable<ArrowTutorialController> On(Element panel) => panel.Children.OfType<ArrowTutorialController>();

    sealed class Follower : ElementComponent
    {
        long since;
        double seenSince;

        protected override void Enabled()
        {
            base.Enabled();
            BeginAnew();
        }

        /// <summary>The press that ended the arrow before, or the page before, isn't meant for this one: it may still be told in the next picture.</summary>
        void BeginAnew() => (since, seenSince) = (Clock.Frames + 1, Clock.Real);

        protected override void Frame()
        {
            base.Frame();
            var own = (ArrowTutorialController)Element;
            var (target, isFlipped) = (own.target, own.isFlipped);
            var side = target.ToScreen(new(isFlipped ? target.Area.Max.X : target.Area.Min.X, target.Area.Centre.Y));
            var away = large / 2 + swing * (1 + MathF.Sin((float)Clock.Real * MathF.Tau / swings));
            own.Position = own.Parent!.FromScreen(side) - own.Parent.Area.Centre - new Vector2(isFlipped ? -away : away, 0);
            if (own.IsCovered)
                BeginAnew();
            else if (Clock.Real - seenSince > toNotice)
            {
                own.shown?.Invoke();
                own.shown = null;
            }
            if (Clock.Frames > since && Input.WentDown(MouseButton.Left))
            {
                var next = On(own.Parent!).SkipWhile(arrow => arrow != own).Skip(1).FirstOrDefault();
                Object.Destroy();
                next?.SetActive(true);
            }
        }
    }
}
