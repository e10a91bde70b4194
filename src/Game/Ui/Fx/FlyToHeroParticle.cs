using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What has just been bought flies from its button to the hero, with a trail of glitter.</summary>
public sealed class FlyToHeroParticle : Element
{
    const float flight = 0.3f, rest = 0.2f;

    readonly Sparks trail;

    public FlyToHeroParticle(Sprite? picture)
    {
        (Size, PassesPointer) = (new(46), true);
        Children = [new Sparks { Size = new(20), Rate = 90, SparkSize = 15, IsOn = false }.As(out trail), new Image(picture) { Dock = Dock.Fill }];
    }

    /// <summary>The button may move meanwhile, and so may the hero.</summary>
    public void MoveToTransform(Element from, Transform target)
    {
        var mover = Add<Mover>();
        mover.Run(Fly(from, target));
    }

    IEnumerator<Wait> Fly(Element from, Transform target)
    {
        ScreenPosition = from.ToScreen(from.Area.Centre);
        yield return Wait.Next;
        trail.IsOn = true;
        for (var begun = Clock.Now; Clock.Now - begun < flight && target != null;)
        {
            var share = (float)((Clock.Now - begun) / flight);
            ScreenPosition = Vector2.Lerp(from.ToScreen(from.Area.Centre), On(target, Vector3.UnitY), share);
            yield return Wait.Next;
        }
        if (target != null)
            ScreenPosition = On(target, default);
        trail.IsOn = false;
        yield return Wait.Seconds(rest);
        Destroy();
    }

    static Vector2 On(Transform target, Vector3 above) => Camera.Main?.ToScreen(target.Position + above) ?? default;

    sealed class Mover : ElementComponent;
}
