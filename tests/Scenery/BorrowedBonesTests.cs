using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class BorrowedBonesTests : InWorld
{
    [Fact]
    public void A_figure_on_another_ones_bones_moves_with_it_and_keeps_what_that_one_lacks()
    {
        static Figure Make(string name, params Joint[] joints) => new SceneObject(name).Add(new Figure { Shape = new() { Name = name, Points = [], Normals = [], Colours = [], Corners = [], Joints = joints } });
        var body = Make("body", new("Root", -1, default), new("Head", 0, new(0, 2, 0)));
        var dress = Make("dress", new("Root", -1, default), new("Tail", 0, default), new("Head", 0, new(0, 1, 0)));
        dress.Object.Add(new Retarget { target = body }).Handle();
        (body.Transform.Position, body.Pose[1]) = (new(5, 0, 0), Matrix4x4.CreateTranslation(0, 0, 3));
        World.Run(0.1);
        Assert.Equal(new(5, 0, 0), dress.Transform.Position);
        // The top of a smaller head comes to lie where the larger figure has its own.
        Assert.Equal(new(0, 2, 3), Vector3.Transform(new Vector3(0, 1, 0), dress.Pose[2]));
        Assert.Equal(Matrix4x4.Identity, dress.Pose[1]);
    }
}
