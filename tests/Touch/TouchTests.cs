using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class TouchTests : InWorld
{
    readonly List<string> news = [];

    sealed class Listener : Component
    {
        public required List<string> News;
        public Action<Collider>? Entered;

        protected override void TouchEntered(Collider other)
        {
            News.Add($"{Object.Name} +{other.Object.Name}");
            Entered?.Invoke(other);
        }

        protected override void TouchLeft(Collider other) => News.Add($"{Object.Name} -{other.Object.Name}");
    }

    /// <summary>Only one who asks to hear of staying is told.</summary>
    sealed class Watcher : Component
    {
        public int Stays;
        protected override void TouchStayed(Collider other) => Stays++;
    }

    SceneObject Place(string name, Vector3 at, Collider collider, bool sensor = false)
    {
        var item = new SceneObject(name);
        item.Transform.Position = at;
        collider.IsSensor = sensor;
        item.Add(new Listener { News = news });
        item.Add(collider);
        return item;
    }

    SceneObject Zone(Vector3 at = default) => Place("zone", at, new SphereCollider { Radius = 2 }, sensor: true);
    SceneObject Unit(Vector3 at = default) => Place("unit", at, new SphereCollider());

    void Expect(string expected, string why = "")
    {
        World.Turn();
        World.Turn();
        Assert.True(expected == string.Join(", ", news), $"{why}: expected '{expected}', was '{string.Join(", ", news)}'");
        news.Clear();
    }

    public static TheoryData<string, Action<SceneObject, SceneObject>, string, Action<SceneObject, SceneObject>, string> Changes => new()
    {
        { "walks out and in", (zone, unit) => unit.Transform.Position = new(9, 0, 0), "zone -unit",
            (zone, unit) => unit.Transform.Position = default, "zone +unit" },
        { "the zone goes and comes", (zone, unit) => zone.Transform.Position = new(9, 0, 0), "zone -unit",
            (zone, unit) => zone.Transform.Position = default, "zone +unit" },
        { "body off and on", (zone, unit) => unit.Get<Collider>()!.IsOn = false, "", (zone, unit) => unit.Get<Collider>()!.IsOn = true, "zone +unit" },
        { "sensor off and on", (zone, unit) => zone.Get<Collider>()!.IsOn = false, "", (zone, unit) => zone.Get<Collider>()!.IsOn = true, "zone +unit" },
        { "object off and on", (zone, unit) => unit.SetActive(false), "", (zone, unit) => unit.SetActive(true), "zone +unit" },
        { "off and on at once", (zone, unit) => { unit.SetActive(false); unit.SetActive(true); }, "zone +unit", (zone, unit) => { }, "" },
        { "destroyed", (zone, unit) => unit.Destroy(), "", (zone, unit) => { }, "" },
        { "moved while off", (zone, unit) => { unit.SetActive(false); unit.Transform.Position = new(9, 0, 0); }, "", (zone, unit) => unit.SetActive(true), "" },
        { "radius shrinks and grows", (zone, unit) => zone.Get<SphereCollider>()!.Radius = 0.1f, "",
            (zone, unit) => unit.Transform.Position = new(0.7f, 0, 0), "zone -unit" },
        { "scale shrinks and grows", (zone, unit) => zone.Transform.LocalScale = default, "",
            (zone, unit) => unit.Transform.Position = new(0.7f, 0, 0), "zone -unit" },
        { "another layer", (zone, unit) => unit.Layer = 3, "", (zone, unit) => zone.Get<Collider>()!.Notices = 1 << 2, "zone -unit" },
        { "component off", (zone, unit) => zone.Get<Listener>()!.IsOn = false, "", (zone, unit) => unit.Transform.Position = new(9, 0, 0), "zone -unit" },
        { "under another parent", (zone, unit) => unit.Transform.SetParent(zone.Transform), "", (zone, unit) => zone.Transform.Position = new(9, 0, 0), "" },
    };

    [Theory, MemberData(nameof(Changes))]
    public void A_sensor_reports_once_for_each_real_change(string what, Action<SceneObject, SceneObject> first,
        string afterFirst, Action<SceneObject, SceneObject> second, string afterSecond)
    {
        var (zone, unit) = (Zone(), Unit());
        Assert.Empty(news); // never inside the call that makes or switches something
        Expect("zone +unit", what);
        first(zone, unit);
        Assert.Empty(news);
        Expect(afterFirst, what);
        second(zone, unit);
        Assert.Empty(news);
        Expect(afterSecond, what);
    }

    [Fact]
    public void Sensors_notice_each_other_only_when_asked_and_never_their_own_object()
    {
        var zone = Zone();
        zone.Add(new BoxCollider());
        Expect("");
        var coin = Place("coin", default, new SphereCollider { Notices = 0 }, sensor: true);
        Expect("");
        zone.Get<SphereCollider>()!.NoticesSensors = true;
        Expect("zone +coin");
        // A body that asks learns which sensors it comes into, but meets no other bodies.
        Place("walker", default, new SphereCollider { NoticesSensors = true });
        Expect("zone +walker, walker +zone, walker +coin");
        coin.Destroy();
        Expect("");
    }

    [Fact]
    public void Others_may_listen_and_staying_is_told_in_each_collision_step()
    {
        var effect = new SceneObject("effect");
        effect.Add(new Listener { News = news });
        var watcher = effect.Add<Watcher>();
        Zone().Get<Collider>()!.ReportsTo = effect;
        Unit();
        World.Run(1);
        Assert.Equal("zone +unit, effect +unit", string.Join(", ", news));
        Assert.Equal(49, watcher.Stays);
    }

    [Fact]
    public void News_that_earlier_news_overtook_is_not_told()
    {
        var coin = Zone();
        coin.Get<Listener>()!.Entered = _ => coin.Get<Collider>()!.IsOn = false;
        Unit();
        Unit();
        Expect("zone +unit", "the first takes the coin");
        coin.Get<Listener>()!.Entered = null;
        coin.Get<Collider>()!.IsOn = true;
        Expect("zone +unit, zone +unit");
    }

    [Fact]
    public void What_sweeps_notices_whom_it_passes_between_two_steps_but_not_over_a_jump()
    {
        Unit(new(5, 0, 0));
        var dash = Place("dash", default, new SphereCollider { Sweeps = true }, sensor: true);
        var plain = Place("plain", default, new SphereCollider(), sensor: true);
        Expect("");
        (dash.Transform.Position, plain.Transform.Position) = (new(10, 0, 0), new(10, 0, 0));
        Expect("dash +unit, dash -unit");
        dash.Transform.Jump(default);
        Expect("");
    }

    public static TheoryData<string, Collider, Vector3, Vector3, bool> Pairs => new()
    {
        { "box beside a ball", new BoxCollider { Size = new(2, 2, 2) }, Vector3.One, new(1.6f, 0, 0), false },
        { "box at a ball", new BoxCollider { Size = new(2, 2, 2) }, Vector3.One, new(1.4f, 0, 0), true },
        { "box whose corner is cut", new BoxCollider { Size = new(2, 2, 2) }, Vector3.One, new(1.4f, 0, 1.4f), false },
        { "box stretched to a beam", new BoxCollider(), new(1, 1, 20), new(0, 0, 10.4f), true },
        { "beam missed at its side", new BoxCollider(), new(1, 1, 20), new(1.1f, 0, 9), false },
        { "capsule's length", new CapsuleCollider { Height = 4 }, Vector3.One, new(0, 2.4f, 0), true },
        { "capsule stretched", new CapsuleCollider { Height = 4 }, new(1, 2, 1), new(0, 4.4f, 0), true },
        { "capsule's round end", new CapsuleCollider { Height = 4 }, Vector3.One, new(0.9f, 2.1f, 0), false },
        { "ball takes the greatest size", new SphereCollider(), new(1, 1, 4), new(2.4f, 0, 0), true },
        { "shape by the box around it", new ShapeCollider
        {
            Points = [new(0, 0, 0), new(4, 0, 0), new(0, 0, 4)], Corners = [0, 1, 2]
        }, Vector3.One, new(3, 0.4f, 3), true },
        { "off its centre", new SphereCollider { Centre = new(0, 0, 5) }, Vector3.One, new(0, 0, 5.9f), true },
    };

    [Theory, MemberData(nameof(Pairs))]
    public void Forms_follow_their_object(string what, Collider form, Vector3 scale, Vector3 ballAt, bool touches)
    {
        // Turned and moved with all it touches, the answer stays the same; balls and capsules as visitors agree.
        foreach (var (turned, place) in new[] { (Quaternion.Identity, Vector3.Zero), (Turn.Euler(20, 130, 0), new Vector3(30, -2, 7)) })
            foreach (var visitor in new Collider[] { new SphereCollider(), new CapsuleCollider { Height = 1.001f } })
            {
                World.Reset();
                news.Clear();
                var copy = (Collider)Activator.CreateInstance(form.GetType())!;
                foreach (var property in form.GetType().GetProperties()
                    .Where(one => one.DeclaringType == form.GetType() || one.Name == nameof(Collider.Centre)))
                    if (property.SetMethod is { IsPublic: true })
                        property.SetValue(copy, property.GetValue(form));
                var zone = Place("zone", place, copy, sensor: true);
                (zone.Transform.LocalScale, zone.Transform.Rotation) = (scale, turned);
                Place("ball", place + Vector3.Transform(ballAt, turned), visitor).Transform.Rotation = turned;
                Expect(touches ? "zone +ball" : "", what);
            }
    }
}
