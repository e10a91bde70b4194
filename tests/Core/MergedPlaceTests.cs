using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class MergedPlaceTests : InWorld
{
    [Fact]
    public void A_visitor_comes_into_several_colliders_once_and_leaves_once()
    {
        var place = new SceneObject("grove");
        foreach (var x in (float[])[0, 3])
        {
            var part = new SceneObject("part");
            part.Transform.SetParent(place.Transform);
            part.Transform.Position = new(x, 0, 0);
            part.Add(new SphereCollider { Radius = 2, IsSensor = true });
        }
        List<string> heard = [];
        var places = place.Add<MultipleCollidersSystem>();
        places.SetEvents(_ => heard.Add("in"), _ => heard.Add("out"));
        var visitor = new SceneObject("visitor");
        var body = visitor.Add(new SphereCollider { Radius = 0.5f });

        string After(float x)
        {
            heard.Clear();
            visitor.Transform.Position = new Vector3(x, 0, 0);
            World.Run(0.2);
            return string.Join(' ', heard);
        }

        Assert.Equal(["", "in", "", "", "out"], ((float[])[-9, 0, 1.5f, 3, 9]).Select(After));
        After(3);
        places.ForceRemove(body);
        Assert.Equal(["", "in"], ((float[])[9, 0]).Select(After));
    }
}
