/*
 * Fixes at which step a routine goes on after each kind of wait, and what ends it early. A host
 * component runs the routines, and Note writes the number of the current step before a word, so
 * that Seen shows both the order and the moment. With 30 steps to a second, the expected numbers
 * can be worked out by hand. The last tests let an object drive its routines by drawn frames
 * instead.
 */
using Ruckus.Engine;

namespace Ruckus.Tests;

public class RoutineTests : InWorld
{
    sealed class Host : Component
    {
        public Action? InStep;
        protected override void Step() => InStep?.Invoke();
    }

    readonly Host host;
    readonly List<string> seen = [];

    public RoutineTests() => host = new SceneObject("host").Add<Host>();

    void Note(string what) => seen.Add($"{Clock.Steps} {what}");

    string Seen => string.Join(", ", seen);

    [Fact]
    public void Chains_of_short_waits_do_not_drift()
    {
        // The same two seconds in one routine, in one that waits for another each time, and in one that starts its successor.
        host.Run(Chain(40));
        host.Run(Nested());
        host.Run(Successors(40));
        World.Run(3);
        Assert.Equal("60 chain, 60 nested, 60 successors", Seen);

        IEnumerator<Wait> Chain(int count)
        {
            for (var i = 0; i < count; i++)
                yield return Wait.Seconds(0.05f);
            // Only the long chain reports; Nested runs it with a count of 2, twenty times, for the
            // same total.
            if (count == 40)
                Note("chain");
        }

        IEnumerator<Wait> Nested()
        {
            for (var i = 0; i < 20; i++)
                yield return host.Run(Chain(2));
            Note("nested");
        }

        IEnumerator<Wait> Successors(int left)
        {
            yield return Wait.Seconds(0.05f);
            if (left > 1)
                host.Run(Successors(left - 1));
            else
                Note("successors");
        }
    }

    /// <summary>
    /// All begin in step 1. Waits that are already fulfilled, such as no steps or a true condition,
    /// go on in that step, whereas zero seconds still cost one step. A full second ends at 1 + 30 =
    /// 31.
    /// </summary>
    public static TheoryData<string, Wait, string> Waits => new()
    {
        { "next step", Wait.Next, "1 begins, 2 goes on" },
        { "no time at all", Wait.Seconds(0), "1 begins, 2 goes on" },
        { "less than a step", Wait.Seconds(0.01f), "1 begins, 2 goes on" },
        { "three steps", Wait.Steps(3), "1 begins, 4 goes on" },
        { "no steps", Wait.Steps(0), "1 begins, 1 goes on" },
        { "what holds already", Wait.Until(() => true), "1 begins, 1 goes on" },
        { "what holds later", Wait.Until(() => Clock.Steps == 3), "1 begins, 3 goes on" },
        { "a second", Wait.Seconds(1), "1 begins, 31 goes on" },
        { "a real second", Wait.RealSeconds(1), "1 begins, 31 goes on" },
        { "end of step", Wait.EndOfStep, "1 begins, 1 goes on" },
        { "collision step", Wait.CollisionStep, "1 begins, 2 goes on" },
    };

    [Theory, MemberData(nameof(Waits))]
    public void A_wait_begun_in_a_step_ends(string what, Wait wait, string expected)
    {
        host.InStep = () =>
        {
            // Cleared first, so that the routine is started in the first step only.
            host.InStep = null;
            host.Run(Waiting());
        };
        World.Run(2);
        Assert.True(expected == Seen, $"{what}: {Seen}");

        IEnumerator<Wait> Waiting()
        {
            Note("begins");
            yield return wait;
            Note("goes on");
        }
    }

    [Fact]
    public void While_time_stands_still_steps_go_on_but_seconds_do_not()
    {
        Clock.Scale = 0;
        host.Run(After(Wait.Seconds(0.1f), "seconds"));
        host.Run(After(Wait.CollisionStep, "collision"));
        host.Run(After(Wait.Next, "next"));
        host.Run(After(Wait.RealSeconds(0.1f), "real"));
        for (var i = 0; i < 10; i++)
            World.Turn();
        // Steps and real time run on at scale 0, but neither the scaled seconds nor the collision
        // step get anywhere.
        Assert.Equal("1 next, 4 real", Seen);
        Assert.Equal(0, Clock.Delta);
        Clock.Scale = 1;
        World.Run(0.1);
        // None of the ten frozen steps has counted: the collision comes in the first step after
        // them, and 0.1 seconds take three, which gives 13.
        Assert.Equal("1 next, 4 real, 11 collision, 13 seconds", Seen);
    }

    /// <summary>
    /// A routine that waits once and then notes. The component's own After, used below for delayed
    /// calls, is a different method.
    /// </summary>
    IEnumerator<Wait> After(Wait wait, string what)
    {
        yield return wait;
        Note(what);
    }

    [Fact]
    public void Routines_end_with_their_object_and_not_with_their_component()
    {
        var other = new SceneObject("other").Add<Host>();
        other.Run(After(Wait.Seconds(0.1f), "switched off and on"));
        host.Run(After(Wait.Seconds(0.1f), "component off"));
        // Switching off the component leaves its routine running, as "component off" in step 3
        // shows.
        host.IsOn = false;
        other.After(0.1f, () => Note("delayed call"));
        // Switching off the object ends the routine begun above for good, even though the object
        // comes back; the delayed call outlasts it.
        other.Object.SetActive(false);
        Log.Output = null;
        // An object that is off takes no new routine: what it returns is done from the start.
        Assert.True(other.Run(After(Wait.Next, "refused")).IsDone);
        Log.Output = Console.Error;
        other.Object.SetActive(true);
        World.Run(1);
        Assert.Equal("3 component off, 3 delayed call", Seen);
        other.After(0.1f, () => Note("call of a destroyed one"));
        other.Object.Destroy();
        World.Run(1);
        // Still the two notes from before: the destroyed object's delayed call was never made.
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void Stopped_from_inside_a_routine_runs_on_to_its_next_wait()
    {
        Routine? self = null;
        self = host.Run(Ending());
        host.Run(Waiting());
        World.Run(1);
        Assert.Equal("1 still here, 1 waited", Seen);

        IEnumerator<Wait> Ending()
        {
            yield return Wait.Next;
            // Stopping can't break into code that is running. The routine gets as far as its next
            // yield and isn't resumed; whoever waits for it is released in the same step.
            host.StopRoutines(nameof(Ending));
            Note("still here");
            yield return Wait.Next;
            Note("never");
        }

        IEnumerator<Wait> Waiting()
        {
            yield return self!;
            Note("waited");
        }
    }

    [Fact]
    public void Whoever_waited_for_another_has_one_end_of_step_in_each_step()
    {
        var first = host.Run(Turns("first", 1, null));
        host.Run(Turns("second", 2, first));
        World.Run(0.2);
        // The first routine finishes at the end of step 1. The second, released there, gets its
        // own end of step only in step 2, not once more in the same one.
        Assert.Equal("1 first, 2 second, 3 second", Seen);

        IEnumerator<Wait> Turns(string what, int count, Routine? after)
        {
            if (after is not null)
                yield return after;
            for (var i = 0; i < count; i++)
            {
                yield return Wait.EndOfStep;
                Note(what);
            }
        }
    }

    [Fact, Provokes("on purpose")]
    public void An_error_in_a_test_that_is_waited_for_ends_that_routine_alone()
    {
        // The condition is false at first and throws from step 2 on. Its routine then ends without
        // a note, and the other one is not disturbed.
        host.Run(After(Wait.Until(() => Clock.Steps < 2 ? false : throw new InvalidOperationException("on purpose")), "never"));
        host.Run(After(Wait.Steps(4), "the other"));
        Log.Output = null;
        World.Run(1);
        Log.Output = Console.Error;
        Assert.Equal("4 the other", Seen);
    }

    [Fact]
    public void Short_waits_add_up_however_few_frames_are_drawn()
    {
        host.Object.DrivesFrames = true;
        var end = 0.0;
        host.Run(Chain());
        // A frame lasts 1/12 second, so a wait of 0.1 doesn't fit into one. Rounded up to two
        // frames each, 40 waits would take about 6.7 seconds instead of 4.
        while (end == 0)
            World.Play(1 / 12.0);
        Assert.Equal(4, end, 0.1);

        IEnumerator<Wait> Chain()
        {
            for (var i = 0; i < 40; i++)
                yield return Wait.Seconds(0.1f);
            end = Clock.Real;
        }
    }

    [Fact]
    public void Under_a_camera_routines_go_on_with_the_drawn_frames()
    {
        host.Object.DrivesFrames = true;
        var below = new SceneObject("below");
        // The routine runs on a child, so it is the flag on the parent that decides its pace.
        below.Transform.SetParent(host.Transform);
        var frames = 0;
        below.Add<Host>().Run(Counting());
        World.Step();
        World.Step();
        // Two steps without a drawn frame have not moved the routine; after that, it goes on once
        // with each frame.
        Assert.Equal(0, frames);
        for (var i = 0; i < 5; i++)
            World.Frame(0.01f);
        Assert.Equal(5, frames);

        IEnumerator<Wait> Counting()
        {
            while (true)
            {
                yield return Wait.Next;
                frames++;
            }
        }
    }
}
