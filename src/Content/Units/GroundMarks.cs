using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What lies on the ground: how far a weapon reaches, who stands where, rings that run out. All can be seen through.</summary>
static class GroundMarks
{
    const uint sent = 0x9CF070;

    public const uint Reach = 0xFFF4D0;

    /// <summary>Heals, or does good in another way.</summary>
    public const uint Good = 0x9BE56B;

    /// <summary>The marks are one unit wide or long, so that the object's size is the reach.</summary>
    public static RangeMarks Make(SceneObject parent) => new(
        Circle(parent), Arrow(parent), Arrow(parent), Area(parent), Circle(parent), Area(parent),
            Area(parent)) { Basic = Circle(parent), Bomb = Throw(parent) };

    static RangeIndicatorBomb Throw(SceneObject parent)
    {
        var item = parent.Child("throw");
        item.SetActive(false);
        var landing = item.Child("landing");
        landing.Add(new GroundMark { Form = MarkForm.Disc, Reach = 2.5f, Colour = SideColours.Own, Fill = 0.3f, Line = 0.16f });
        return item.Add(new RangeIndicatorBomb
        {
            platoRange = item.Add(new GroundMark
            {
                Form = MarkForm.Arrow, Breadth = 1.2f, Colour = SideColours.Own, Fill = 0.2f, Line = 0.1f
            }), targetPoint = landing.Transform,
        });
    }

    static SceneObject Circle(SceneObject parent) =>
        Hidden(parent, new() { Form = MarkForm.Ring, Reach = 0.5f, Colour = Reach, Line = 0.12f });

    static SceneObject Area(SceneObject parent) =>
        Hidden(parent, new() { Form = MarkForm.Disc, Reach = 0.5f, Colour = SideColours.Own, Fill = 0.3f, Line = 0.16f });

    static SceneObject Arrow(SceneObject parent) =>
        Hidden(parent, new() { Form = MarkForm.Arrow, Reach = 1, Breadth = 0.13f, Colour = SideColours.Own, Fill = 0.3f, Line = 0.1f, Flow = 6 });

    /// <summary>
    /// Whose an area is: thin and blue for friends, red for foes. The indicator makes its marks a tenth as wide for each unit, and one more,
    /// so they begin that much smaller.
    /// </summary>
    public static WeaponEffectTeamIndicator Rims(SceneObject parent, float radius) => Sides(parent, friend =>
        new() { Form = friend ? MarkForm.Ring : MarkForm.Disc, Reach = radius / WeaponEffectTeamIndicator.SizeFor(radius) });

    /// <summary>The same for what lies ahead; its effect has the range <see cref="WeaponEffectTeamIndicator.RangeAsItIs"/>.</summary>
    public static WeaponEffectTeamIndicator Strips(SceneObject parent, float length, float breadth) => Sides(parent, _ =>
        new() { Form = MarkForm.Strip, Reach = length, Breadth = breadth, Flow = 6 });

    static WeaponEffectTeamIndicator Sides(SceneObject parent, Func<bool, GroundMark> form)
    {
        var (friend, foe) = (form(true), form(false));
        friend.Colour = SideColours.Friend;
        friend.Line = 0.08f;
        friend.Fill = 0;
        friend.Opacity = 0.6f;
        foe.Colour = SideColours.Foe;
        foe.Line = 0.11f;
        foe.Fill = 0.11f;
        foe.Opacity = 0.85f;
        return new() { teamA = Hidden(parent, friend), teamB = Hidden(parent, foe) };
    }

    /// <summary>An ability's own colour, faint enough to see the floor and everybody on it.</summary>
    public static GroundMark Stain(float radius, uint colour) => new() { Reach = radius, Colour = colour, Fill = 0.18f, Line = 0 };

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

    /// <summary>Stays where the hero was sent.</summary>
    public static SceneObject Goal(SceneObject parent) => Hidden(parent, new() { Form = MarkForm.Ring, Reach = 0.55f, Colour = sent, Line = 0.14f });

    public static SceneObject Hidden(SceneObject parent, GroundMark mark)
    {
        var item = parent.Child("mark");
        item.Add(mark);
        item.SetActive(false);
        return item;
    }

    /// <summary>The spot under a unit's feet, without which it seems to float.</summary>
    public static void Shadow(SceneObject root, HeroInfo unit, float reach)
    {
        if (!Animation.IsSeen)
            return;
        var item = root.Child("shadow");
        var spot = item.Add(new GroundMark { Form = MarkForm.Shadow, Reach = reach, Colour = 0x1C2438, Opacity = 0.45f, Fill = 1 });
        unit.blobShadow = item.Add(new BlobShadowController { spot = spot, owner = unit, target = unit.mesh.Transform });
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
