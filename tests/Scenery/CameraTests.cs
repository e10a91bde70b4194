using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class CameraTests : InWorld
{
    readonly Camera camera;

    public CameraTests() => camera = new SceneObject("camera").Add(new Camera());

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(40, 0, 37)]
    [InlineData(40, 135, 37)]
    [InlineData(-20, 250, 5)]
    public void Pixels_and_places_belong_together(float pitch, float heading, float height)
    {
        Canvas.Window = new(1600, 900);
        camera.Transform.Place(new(3, height, -7), Turn.Euler(pitch, heading, 0));
        var (right, up, ahead) = (camera.Transform.Right, camera.Transform.Up, camera.Transform.Forward);

        var middle = camera.Transform.Position + ahead * 20;
        Assert.Equal(new(800, 450), Rounded(camera.ToScreen(middle, out var depth)));
        Assert.Equal(20, depth, 0.01f);
        Assert.True(camera.ToScreen(middle + right).X > 801 && camera.ToScreen(middle + up).Y > 451);
        camera.ToScreen(camera.Transform.Position - ahead, out depth);
        Assert.True(depth < 0);

        foreach (var pixel in (Vector2[])[new(0, 0), new(1600, 900), new(1234, 56)])
        {
            Assert.Equal(pixel, Rounded(camera.ToScreen(camera.FromScreen(pixel, 10), out depth)));
            Assert.Equal(10, depth, 0.01f);
            var (from, way) = camera.ScreenRay(pixel);
            Assert.Equal(pixel, Rounded(camera.ToScreen(from + way * 33)));
        }
    }

    static Vector2 Rounded(Vector2 pixel) => new(MathF.Round(pixel.X), MathF.Round(pixel.Y));

    [Fact]
    public void Of_several_cameras_the_one_switched_on_counts()
    {
        var other = new SceneObject("other").Add(new Camera());
        Assert.Equal(other, Camera.Main);
        other.Object.SetActive(false);
        Assert.Equal(camera, Camera.Main);
        new SceneObject("cards").Add(new Camera { Order = 5, HasSky = false });
        Assert.Equal(camera, Camera.Main);
        Assert.Equal(5, Camera.Running[^1].Order);
    }

    sealed class Walker : Component
    {
        public bool Jumps;

        protected override void Step()
        {
            Transform.Position += Vector3.UnitX;
            if (Jumps)
                Transform.Jump();
        }
    }

    /// <summary>A child shows where its parent's way has brought it; a jump has no way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Things_are_seen_on_their_way_but_not_across_jumps(bool jumps)
    {
        var walker = new SceneObject("walker").Add(new Walker { Jumps = jumps });
        var hat = new SceneObject("hat");
        hat.Transform.SetParent(walker.Transform);
        hat.Transform.LocalPosition = new(0, 1, 0);
        Smooth.PositionOf(hat.Transform);
        World.Play(Clock.StepLength);
        Smooth.PositionOf(hat.Transform);
        World.Play(Clock.StepLength * 1.25);

        Assert.Equal(2, walker.Transform.Position.X);
        Assert.Equal(jumps ? 2 : 1.25f, Smooth.PositionOf(hat.Transform).X, 0.01f);
    }
}
