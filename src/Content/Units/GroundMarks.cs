using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What lies on the ground: how far a weapon reaches, who stands where, rings that run out. All can be seen through.</summary>
static class GroundMarks
{
    const uint reach = 0xFFF4D0, sent = 0x9CF070;

    /// <summary>They are one unit wide or long, so that the object's size is the reach.</summary>
    public static RangeMarks Make(SceneObject parent) => new(
        Circle(parent), Arrow(parent), Arrow(parent), Area(parent), Circle(parent), Area(parent), Area(parent));

    static SceneObject Circle(SceneObject parent) =>
        Hidden(parent, new() { Form = MarkForm.Ring, Reach = 0.5f, Colour = reach, Line = 0.12f });

    static SceneObject Area(SceneObject parent) =>
        Hidden(parent, new() { Form = MarkForm.Disc, Reach = 0.5f, Colour = SideColours.Own, Fill = 0.3f, Line = 0.16f });

    static SceneObject Arrow(SceneObject parent) =>
        Hidden(parent, new() { Form = MarkForm.Arrow, Reach = 1, Breadth = 0.13f, Colour = SideColours.Own, Fill = 0.3f, Line = 0.1f });

    /// <summary>A ring that runs out, or together, whenever it is switched on.</summary>
    public static SceneObject Ripple(SceneObject parent, uint colour, float from, float to, float seconds, float line = 0.16f)
    {
        var item = parent.Child("ripple");
        item.SetActive(false);
        var mark = item.Add(new GroundMark { Form = MarkForm.Disc, Colour = colour, Fill = 0.25f, Line = line });
        item.Add(new Ripple { mark = mark, from = from, to = to, seconds = seconds });
        return item;
    }

    /// <summary>Closes where the hero was sent.</summary>
    public static SceneObject Sent(SceneObject parent) => Ripple(parent, sent, 1.2f, 0.3f, 0.5f);

    public static SceneObject Hidden(SceneObject parent, GroundMark mark)
    {
        var item = parent.Child("mark");
        item.Add(mark);
        item.SetActive(false);
        return item;
    }

    /// <summary>The ring that a hero stands on, and the one where it would land.</summary>
    public static void UnderHero(SceneObject root, SceneObject aids, HeroInfo hero)
    {
        var stand = aids.Child("stand");
        root.Add(new HeroStand
        {
            hero = hero,
            ring = stand.Add(new GroundMark { Form = MarkForm.Disc }),
            rim = stand.Add(new GroundMark { Form = MarkForm.Ring, Colour = 0xFFFFFF, Line = 0.05f, Opacity = 0.8f }),
        });
        var landing = new GroundMark { Form = MarkForm.Disc, Reach = 1.8f, Line = 0.15f, Fill = 0.28f };
        root.Add(new LandingMark { hero = hero, mark = aids.Child("landing").Add(landing) });
    }
}
