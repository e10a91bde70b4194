using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Lines in the world that show what the game reckons with.</summary>
static class GeometryTrials
{
    public static void Shapes()
    {
        var ground = HeroTrials.Ground("geometry").Object;
        SceneObject Thing(string name, Vector3 place)
        {
            var thing = ground.Child(name, place);
            thing.Prop("barrel");
            return thing;
        }

        var (a, b, top) = (Thing("a", new(-7, 0, 0)), Thing("b", new(-2, 0, 3)), Thing("top", Vector3.Zero));
        ground.Child("arc", Vector3.Zero).Add(new ParabolaTest { Ta = a.Transform, Tb = b.Transform, Ttop = top.Transform });
        var angle = ground.Add(new testAngle { mainObject = a.Transform, targetObject = b.Transform });
        Thing("flight", new(4, 0, -4)).Add(new TestProjectile { target = b.Transform });
        ground.Child("range", new(4, 0.2f, 3)).Add(new testShowRange { range = 2 });
        var turned = Thing("turned", new(6, 0, 0));
        ground.Add(new testOrientation { cube = turned.Transform, spawn = b.Transform });
        var wanderer = Thing("wanderer", new(0, 0.1f, 6));
        wanderer.Add(new testMoveActorAround { stepRange = 0.05f });
        var area = wanderer.Add(new testPointInArea
        {
            corners = [new(-1, 0.1f, 5), new(1, 0.1f, 5), new(1, 0.1f, 7), new(-1, 0.1f, 7)], indices = [0, 1, 2, 0, 2, 3]
        });

        var middle = ground.Child("middle", Vector3.One);
        middle.Prop("coin");
        middle.Add<CenterObjectTest>();
        var marker = ground.Child("marker", new(0, 1, -3)).Add(new DummyPoint { gizmoSize = 2 });
        new TrialPanel("geometry").WithKeys("red square: an area", "red line: from a barrel to the next", "green and blue: its arc",
            "cyan: how far something reaches", "yellow: as large from everywhere")
            .With("a larger marker", () => marker.setGizmoSize(marker.gizmoSize % 8 + 2))
            .Telling(() => $"heading along the line: {angle.angle:0}\na barrel is in the area: {area.INAREA}");
    }

    public static void Walk()
    {
        var ground = HeroTrials.Ground("walking").Object;
        var goal = ground.Child("goal", Vector3.Zero);
        goal.Add(new DummyPoint { gizmoSize = 2 });
        Walker(ground, "butcher", new(-3, 0, 0), speed: 4).followAgent = goal.Transform;
        new TrialPanel("walking").Put(new NavMesh_UI());
    }

    public static void Follow()
    {
        var ground = HeroTrials.Ground("followers").Object;
        foreach (var (index, hero) in (ReadOnlySpan<(int, string)>)[(0, "butcher"), (1, "cop"), (2, "ninja"), (3, "grandma")])
            Walker(ground, hero, new(index * 2 - 5, 0, 0), speed: 2 + index);
        new TrialPanel("followers").Put(new Follow_UI());
    }

    static testSimplePlayer Walker(SceneObject ground, string hero, Vector3 place, float speed)
    {
        var walker = ground.Child(hero, place);
        walker.Prop($"{hero}_skin_0");
        return walker.Add(new testSimplePlayer { agent = walker.Add(new Agent { Speed = speed }) });
    }
}
