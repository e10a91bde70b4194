using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class InputTests : InWorld
{
    /// <summary>Notes what each loop sees: a key's way down and up, a finger's phases.</summary>
    sealed class Witness : Component
    {
        public string Steps = "", Frames = "";
        protected override void Step() => Steps += Seen();
        protected override void Frame() => Frames += Seen();

        static string Seen() =>
            (Input.WentDown(Key.Q) && Input.IsDown(Key.Q) && Input.IsDown(MouseButton.Left) ? "q" : "") + (Input.WentUp(Key.Q) ? "Q" : "")
            + string.Concat(Input.Fingers.Select(finger => finger.Phase.ToString()[0])) + (Input.Wheel != 0 ? "w" : "") + " ";
    }

    /// <summary>However steps and frames fall, and however short a tap is, nothing is missed and nothing is seen twice.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(1)]
    [InlineData(0.4)]
    public void Each_loop_sees_everything_once(double framesForStep)
    {
        var witness = new SceneObject("witness").Add<Witness>();
        World.Turn();
        (witness.Steps, witness.Frames) = ("", "");
        var frame = Clock.StepLength / framesForStep;
        World.Play(frame);
        World.EndFrame();
        Input.Press(Key.Q);
        Input.Release(Key.Q);
        Input.Press(0, new(5, 5));
        Input.Release(0, new(5, 5));
        Input.Turn(new Vector2(0, 1));
        for (var i = 0; i < 6; i++)
        {
            World.Play(frame);
            World.EndFrame();
        }
        Assert.Equal(("qQBw E", "qQBw E"), (Trimmed(witness.Steps), Trimmed(witness.Frames)));

        static string Trimmed(string seen) => string.Join(' ', seen.Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    [Fact]
    public void A_scripted_hand_is_a_finger_and_a_mouse_button()
    {
        var witness = new SceneObject("witness").Add<Witness>();
        _ = new Canvas { Children = [new Element { Name = "there", Size = new(50) }] };
        new Script().Press("there").Move(20, 0, 0.1f).Release().Finish();
        World.Run(0.2);
        Assert.Matches("^ +B (R )*(M )+(R )*E +$", witness.Frames);
        Assert.Single(witness.Steps.Split('B').Skip(1));
        Assert.Single(witness.Steps.Split('E').Skip(1));
    }
}
