/*
 * Exercises two ways of playing clips: an Animator that walks a state Machine, and a ClipPlayer
 * that is told directly what to play. The constructor builds an owner with an Ear and a child mesh
 * with an Animator; clip events land in Ear.Heard and state changes in the states list. Tests set
 * parameters or triggers, advance World, then compare those records, the current state, the root
 * motion or the pose. The clips and the unit machine are static and shared, so a test must not
 * alter them.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class AnimationTests : InWorld
{
    sealed class Ear : Component, IHearClips
    {
        public readonly List<string> Heard = [];
        public Action<string>? Then;

        public void OnClipEvent(string name, int value)
        {
            // The event is recorded before the reaction runs, so one whose reaction stops the clip
            // still counts.
            Heard.Add(name + value);
            Then?.Invoke(name);
        }
    }

    static readonly Clip idle = new() { Name = "Idle", Length = 1, Loops = true };
    static readonly Clip walk = new() { Name = "Walk", Length = 0.5f, Loops = true, RootMotion = Vector3.UnitZ };
    /// <summary>
    /// The events stand out of time order, yet the tests expect fire1 before unlock2, so playback
    /// has to go by time and not by place in the list.
    /// </summary>
    static readonly Clip strike = new() { Name = "Strike", Length = 0.5f, Events = [new(0.5f, "unlock", 2), new(0.2f, "fire", 1)] };
    static readonly Clip die = new() { Name = "Die", Length = 0.3f };

    /// <summary>
    /// A way without a condition, as in Strike and Dying, is taken once the clip has run out. A
    /// state that Holds ignores Anywhere and leaves only by its own Ways: Strike cannot interrupt
    /// Dying, and Dead needs its own Reset way to get back to Idle.
    /// </summary>
    static readonly Machine unit = new()
    {
        States =
        [
            new("Idle", idle) { Ways = [new("Running") { Above = ("Speed", 0.1f) }] },
            new("Running", walk) { SpeedBy = "RunningSpeed", Ways = [new("Idle") { Below = ("Speed", 0.1f) }] },
            new("Strike", strike) { Ways = [new("Idle")] },
            new("Dying", die) { Holds = true, Ways = [new("Dead")] },
            new("Dead", idle) { Holds = true, Ways = [new("Idle") { On = "Reset" }] },
        ],
        Anywhere = [new("Dying") { On = "Dying" }, new("Strike") { On = "Strike" }, new("Idle") { On = "Reset" }],
    };

    readonly SceneObject owner;
    readonly Ear ear;
    readonly Animator animator;
    readonly List<string> states = [];

    public AnimationTests()
    {
        (owner, var model) = (new("unit"), new SceneObject("mesh"));
        ear = owner.Add<Ear>();
        // The Ear sits on the parent and the Animator on the child, so events must travel up the
        // hierarchy to be heard.
        model.Transform.SetParent(owner.Transform);
        animator = model.Add(new Animator { Machine = unit });
        // States are reported as "Base.Idle"; cutting the first five characters leaves "Idle".
        animator.StateEntered += state => states.Add("+" + state[5..]);
        animator.StateLeft += state => states.Add("-" + state[5..]);
    }

    /// <summary>Events at the start, the end and between must come once each round, however fast the clip runs.</summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(0.37f, 1)]
    [InlineData(7.3f, 17)]
    [InlineData(100, 233)]
    [InlineData(0.0001f, 1)]
    public void Events_are_neither_skipped_nor_doubled(float speed, int rounds)
    {
        var clip = new Clip { Name = "clip", Length = 0.43f, Loops = true, Events = [new(0, "a"), new(0.2f, "b"), new(0.43f, "c")] };
        animator.Machine = new() { States = [new("Loop", clip)] };
        animator.Speed = speed;
        World.Run(1);
        // An event given no value is heard as "a0", so removing the zeros leaves only the letters.
        var heard = string.Concat(ear.Heard).Replace("0", "");
        // One second at speed 7.3 covers 7.3 / 0.43 = 16.98 lengths, so the 17th round has begun
        // and "a" was heard 17 times. At speed 100 it is 232.6 lengths, hence 233.
        Assert.Equal(rounds, heard.Count(letter => letter == 'a'));
        // The heard text is the expected start, so it must be a prefix of "abcabc...". The last
        // round may be unfinished, but a missing, doubled or swapped letter fails.
        Assert.StartsWith(heard, string.Concat(Enumerable.Repeat("abc", rounds)));
    }

    [Fact]
    public void A_strike_tells_its_moments_and_goes_back_to_idling()
    {
        World.Run(0.1);
        animator.Trigger("Strike");
        World.Run(0.4);
        Assert.Equal(("Base.Strike", "fire1"), (animator.State, string.Join(" ", ear.Heard)));
        // The strike has now run for about 0.6 of its 0.5 seconds. Its unlock event lies exactly
        // on the end and must still be told before the state is left.
        World.Run(0.2);
        Assert.Equal(("Base.Idle", "fire1 unlock2"), (animator.State, string.Join(" ", ear.Heard)));
        Assert.Equal("+Idle -Idle +Strike -Strike +Idle", string.Join(" ", states));
    }

    [Fact]
    public void Triggers_work_in_order_and_the_dying_ignore_them()
    {
        // Both triggers are handled within one turn, in the order given: into Strike, then back to
        // Idle. The reversed pair below therefore ends in Strike.
        animator.Trigger("Strike");
        animator.Trigger("Reset");
        World.Turn();
        Assert.Equal("Base.Idle", animator.State);
        animator.Trigger("Reset");
        animator.Trigger("Strike");
        World.Turn();
        Assert.Equal("Base.Strike", animator.State);
        animator.Trigger("Dying");
        World.Turn();
        animator.Trigger("Strike");
        World.Run(1);
        Assert.Equal("Base.Dead", animator.State);
        animator.Trigger("Reset");
        World.Run(1);
        Assert.Equal("Base.Idle", animator.State);
        // No strike lasted the 0.2 seconds to its first event. The one triggered while dying must
        // be dropped, not kept: played after the Reset, it would have been heard here.
        Assert.Empty(ear.Heard);
    }

    [Fact]
    public void Root_motion_follows_the_speed_and_the_heading()
    {
        owner.Transform.Rotation = Turn.Heading(90);
        animator.Set("RunningSpeed", 6f);
        animator.Set("Speed", 1f);
        var way = Vector3.Zero;
        for (var i = 0; i < 30; i++)
        {
            World.Turn();
            // The walk moves along Z; the owner's heading of 90 turns that into X, and
            // RunningSpeed scales it, so thirty turns add up to 6 along X.
            way += animator.RootMotion;
        }
        Assert.True(Vector3.Distance(new(6, 0, 0), way) < 0.001f, way.ToString());
        animator.Set("Speed", 0f);
        World.Turn();
        Assert.Equal(Vector3.Zero, animator.RootMotion);
    }

    [Fact]
    public void An_event_may_end_the_clip_or_its_object()
    {
        ear.Then = name =>
        {
            if (name == "fire")
                owner.SetActive(false);
        };
        animator.Trigger("Strike");
        World.Run(1);
        Assert.Equal(["fire1"], ear.Heard);
        // Waking the object starts the machine afresh in Idle. If the strike resumed where it was
        // cut off, unlock would raise the count to 2.
        owner.SetActive(true);
        World.Run(1);
        Assert.Equal(("Base.Idle", 1), (animator.State, ear.Heard.Count));
    }

    [Fact]
    public void A_queued_clip_follows_the_running_one()
    {
        var player = owner.Add(new ClipPlayer { Clips = new Dictionary<string, Clip> { ["Strike"] = strike, ["Idle"] = idle, ["Walk"] = walk } });
        player.Play("Strike");
        player.Queue("Idle");
        World.Run(0.4);
        Assert.True(player.IsPlaying("Strike"));
        World.Run(0.2);
        Assert.True(player.IsPlaying("Idle"));
        player.Play("Strike");
        World.Run(0.6);
        Assert.False(player.IsPlaying());
        Assert.Equal(4, ear.Heard.Count);

        // A clip that is stopped at an event tells none of the later ones, be they in the same step.
        ear.Then = _ => player.Stop();
        // At thirty times the speed the half-second clip lasts about 0.017 seconds. Two full
        // strikes gave four events before, so a fifth means only fire was told.
        player.SetSpeed("Strike", 30);
        player.Play("Strike");
        World.Run(0.1);
        Assert.Equal(5, ear.Heard.Count);
    }

    /// <summary>A card that popped up must still be free to grow under the pointer.</summary>
    [Fact]
    public void A_clip_moves_elements_to_its_end_and_then_lets_go()
    {
        var card = new SceneObject("card");
        card.Transform.SetParent(new Canvas().Transform);
        var pop = new Clip { Name = "pop", Length = 0.5f, Moves = (item, share) => item.Transform.LocalPosition = new(share, 0, 0) };
        card.Add(new ClipPlayer { Clips = new Dictionary<string, Clip> { ["pop"] = pop }, First = "pop" });
        World.Play(1 / 60.0);
        World.Play(1 / 60.0);
        // First starts the clip without a call to Play. Two frames are at most 1/30 second, a
        // share of 0.067 of the 0.5 second clip.
        Assert.InRange(card.Transform.LocalPosition.X, 0.01f, 0.1f);
        World.Run(1);
        Assert.Equal(1, card.Transform.LocalPosition.X);
        // Had the finished clip kept writing its last share, X would return to 1 during the next
        // second.
        card.Transform.LocalPosition = default;
        World.Run(1);
        Assert.Equal(0, card.Transform.LocalPosition.X);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Where_somebody_looks_joints_glide_into_a_new_movement(bool isSeen)
    {
        static Clip Still(string name, float turn) => new() { Name = name, Length = 1, Loops = true, Tracks = [new("arm", new PoseKey(0, new(0, turn, 0)))] };
        var shape = new Shape { Name = "figure", Points = [], Normals = [], Colours = [], Corners = [], Joints = [new("arm", -1, default)] };
        var figure = owner.Add(new Figure { Shape = shape });
        owner.Add(new Animator
        {
            Machine = new() { States = [new("Low", Still("Low", 10)), new("High", Still("High", 100))], Anywhere = [new("High") { On = "up" }] }
        }).Trigger("up");
        Animation.IsSeen = isSeen;
        List<float> turns = [];
        for (var i = 0; i < 30; i++)
        {
            World.Play(1 / 60.0);
            turns.Add(Turn.HeadingOf(Vector3.TransformNormal(Vector3.UnitZ, figure.Pose[0])));
        }
        // The flag is static, so it is put back before the asserts; a failing one would otherwise
        // leave it set for later tests.
        Animation.IsSeen = false;
        Assert.Equal(isSeen ? 100 : 0, turns[^1], 0.01);
        // The arm may turn by at most 20 degrees a frame and not backwards, so a jump from 10 to
        // 100 fails. The step out of the first frame is left out of the comparison.
        Assert.All(turns.Skip(1).Zip(turns.Skip(2)), pair => Assert.InRange(pair.Second - pair.First, -0.01, 20));
    }

    [Fact]
    public void Steady_play_allocates_nothing()
    {
        for (var i = 0; i < 80; i++)
            new SceneObject("unit").Add(new Animator { Machine = unit }).Set("Speed", i % 2);
        // Now and then the compiler allocates in the name of whoever runs what it improves, so the best second counts.
        var least = long.MaxValue;
        for (var second = 0; second < 8 && least > 0; second++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            World.Run(1);
            // The loop ends at the first second without allocations. Earlier seconds may cost
            // something, such as entering the first states, without failing the test.
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }
}
