using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class RayTests : InWorld
{
    static SceneObject Place(string name, Vector3 at, Collider collider, int layer = 0)
    {
        var item = new SceneObject(name) { Layer = layer };
        item.Transform.Position = at;
        item.Add(collider);
        return item;
    }

    static string Down(float x, float z, int mask = Layers.All, float from = 20, float length = 170) =>
        Touch.Ray(new(x, from, z), -Vector3.UnitY, length, mask, out var hit)
            ? FormattableString.Invariant($"{hit.Object.Name} {hit.Point.Y:0.00}") : "nothing";

    [Fact]
    public void The_nearest_body_on_the_masks_layers_is_hit_and_never_a_sensor()
    {
        Place("ground", default, new BoxCollider { Size = new(100, 0, 100) }, layer: 1);
        Place("ball", new(0, 3, 0), new SphereCollider { Radius = 1 });
        Place("rod", new(5, 3, 0), new CapsuleCollider { Height = 4 });
        Place("box", new(10, 3, 0), new BoxCollider()).Transform.Euler = new(0, 0, 45);
        Place("sensor", new(0, 3, 0), new SphereCollider { Radius = 40, IsSensor = true });
        Assert.Equal("ball 4.00", Down(0, 0));
        Assert.Equal("ball 3.60", Down(0.8f, 0));
        Assert.Equal("rod 5.00", Down(5, 0));
        Assert.Equal("rod 4.90", Down(5.3f, 0));
        Assert.Equal("box 3.71", Down(10, 0));
        Assert.Equal("ground 0.00", Down(0, 0, mask: 2));
        Assert.Equal("ground 0.00", Down(0, 0, from: 3, length: float.PositiveInfinity)); // from within the ball
        Assert.Equal("nothing", Down(60, 0));
        Assert.Equal("nothing", Down(0, 0, length: 10));

        Assert.True(Touch.Ray(new(-5, 3.5f, 0), Vector3.UnitX * 7, 100, Layers.All, out var side));
        Assert.Equal(new(-MathF.Sqrt(0.75f), 0.5f, 0), side.Normal, new Near());
        World.FindObject("ball")!.Transform.Position = new(0, 3, 50);
        Assert.Equal("ground 0.00", Down(0, 0));
        Assert.Equal("ball 4.00", Down(0, 50));
    }

    [Fact]
    public void Ground_of_many_triangles_has_no_gaps_and_follows_its_object()
    {
        // A field of hills, met exactly on corners and edges too.
        const int size = 40;
        static float Height(int x, int z) => (x * 7 + z * 3) % 5;
        List<Vector3> points = [];
        List<int> corners = [];
        for (var x = 0; x <= size; x++)
            for (var z = 0; z <= size; z++)
            {
                points.Add(new(x, Height(x, z), z));
                var at = points.Count - 1;
                if (x < size && z < size)
                    corners.AddRange([at, at + 1, at + size + 1, at + 1, at + size + 2, at + size + 1]);
            }
        var ground = Place("ground", default, new ShapeCollider { Points = [.. points], Corners = [.. corners] });
        for (var x = 0; x <= size; x++)
            for (var z = 0; z <= size; z++)
                Assert.Equal(FormattableString.Invariant($"ground {Height(x, z):0.00}"), Down(x, z));
        for (var x = 0.5f; x < size; x++)
            for (var z = 0.5f; z < size; z++)
                Assert.StartsWith("ground", Down(x, z));

        ground.Transform.LocalScale = new(2, 3, 2);
        ground.Transform.Place(new(100, 1, 0), Turn.Heading(90));
        var place = ground.Transform.ToWorld(new(3, Height(3, 4), 4));
        Assert.Equal(FormattableString.Invariant($"ground {1 + 3 * Height(3, 4):0.00}"), Down(place.X, place.Z));
        Assert.True(Touch.Ray(place with { Y = -50 }, Vector3.UnitY, 100, Layers.All, out var below) && below.Normal.Y < 0);
    }

    sealed class Near : IEqualityComparer<Vector3>
    {
        public bool Equals(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 1e-4f;
        public int GetHashCode(Vector3 value) => 0;
    }
}
