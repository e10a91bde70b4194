/*
 * Pins down the order in which the hooks of components run as objects are made, switched, moved,
 * pooled and destroyed, and as scenes replace each other. Make builds an object with a Teller on
 * it, which writes its hooks into the shared list `calls`; Expect compares that list with one line
 * of text and empties it, so each expectation covers only what came since the last. World.Turn or
 * World.Step moves the world on between them. Through a Teller's Also a test can act in the middle
 * of a hook, which is where most of the edge cases lie.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>When hooks come, and when they don't.</summary>
public class LifeTests : InWorld
{
    /// <summary>
    /// Static so that the nested Teller can reach it; the constructor empties it, since it outlasts
    /// a single test.
    /// </summary>
    static readonly List<string> calls = [];

    /// <summary>Writes down its hooks; the name of its object stands before each.</summary>
    class Teller : Component
    {
        public Action<string>? Also;

        protected override void Created() => Tell("created");
        protected override void Enabled() => Tell("on");
        protected override void Started() => Tell("started");
        protected override void Step() => Tell("step");
        protected override void LateStep() => Tell("late");
        protected override void Disabled() => Tell("off");
        protected override void Destroyed() => Tell("destroyed");

        /// <summary>
        /// The call is written down before Also runs, so a hook that throws there still shows up in
        /// the list.
        /// </summary>
        void Tell(string hook)
        {
            calls.Add($"{Object.Name} {hook}");
            Also?.Invoke(hook);
        }
    }

    public LifeTests() => calls.Clear();

    /// <summary>
    /// Activity and parent are settled before the Teller is added, because adding it to an object
    /// active in the scene runs its first hooks at once. Also is set in the initializer and so
    /// hears even "created".
    /// </summary>
    static SceneObject Make(string name, Transform? parent = null, bool active = true, Action<string>? also = null)
    {
        var item = new SceneObject(name) { IsActive = active };
        item.Transform.SetParent(parent);
        item.Add(new Teller { Also = also });
        return item;
    }

    static void Expect(string expected)
    {
        Assert.Equal(expected, string.Join(", ", calls));
        calls.Clear();
    }

    /// <summary>In a long match somebody always remembers who struck him last.</summary>
    [Fact]
    public void A_destroyed_object_that_is_remembered_keeps_nothing_else_in_memory()
    {
        var (remembered, child) = Destroy();
        GC.Collect();
        Assert.False(child.IsAlive);
        GC.KeepAlive(remembered);

        // Not inlined, so that no local of this method still holds the child when the garbage is
        // collected. The teller alone is returned, and only what it refers to could keep the child
        // alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static (Teller, WeakReference) Destroy()
        {
            var parent = Make("parent");
            var (teller, child) = (parent.Get<Teller>()!, new WeakReference(Make("child", parent.Transform)));
            World.Turn();
            parent.DestroyNow();
            World.Turn();
            return (teller, child);
        }
    }

    [Fact]
    public void A_child_that_a_last_hook_takes_out_ends_all_the_same()
    {
        SceneObject child = null!;
        var parent = Make("parent", also: hook =>
        {
            // By now the end of the child is settled: moved out to the roots, it still gets its
            // last hook and leaves the world. A child taken out in "off" does escape, as a later
            // test shows.
            if (hook == "destroyed")
                child.Transform.SetParent(null);
        });
        child = Make("child", parent.Transform);
        World.Turn();
        calls.Clear();
        parent.DestroyNow();
        World.Turn();
        Expect("parent off, child off, parent destroyed, child destroyed");
        Assert.Empty(World.Roots);
    }

    [Fact]
    public void What_ends_ends_once_and_keeps_nobody_who_comes_to_it_at_the_last_moment()
    {
        var guest = Make("guest");
        var unit = Make("unit");
        var teller = unit.Get<Teller>()!;
        teller.Also = hook =>
        {
            if (hook != "destroyed")
                return;
            // The object is destroyed once more from inside its own last hook, and a guest moves
            // in. The hook must not run twice, and the guest must be left over as a root of its
            // own.
            unit.DestroyNow();
            guest.Transform.SetParent(unit.Transform);
        };
        calls.Clear();
        unit.Destroy(teller);
        World.Turn();
        Expect("guest started, unit started, guest step, unit step, guest late, unit late, unit off, unit destroyed");
        Assert.Equal([guest], World.Roots);
        // Adding to an object that has ended yields nothing usable: the result compares equal to
        // null.
        Assert.True(unit.Add(new Teller()) == null);
    }

    [Fact, Provokes("no ground")]
    public void A_scene_whose_building_fails_does_not_end_the_program()
    {
        var told = "";
        Scenes.Register("broken", () => throw new InvalidOperationException("no ground"));
        // The builder throws, yet the callback for the finished load still runs.
        Scenes.Load("broken", () => told = "loaded");
        World.Turn();
        World.Turn();
        Assert.Equal("loaded", told);
    }

    [Fact]
    public void A_pooled_object_comes_back_without_a_second_start()
    {
        var unit = Make("unit", active: false);
        World.Turn();
        Expect("");
        unit.SetActive(true);
        // Both hooks run inside SetActive, without a turn of the world; "started" waits for the
        // next turn and comes right before the first step.
        Expect("unit created, unit on");
        unit.SetActive(true);
        World.Turn();
        Expect("unit started, unit step, unit late");
        unit.SetActive(false);
        unit.SetActive(true);
        World.Turn();
        Expect("unit off, unit on, unit step, unit late");
        // Destroy only marks the object: nothing is heard until the turn, in which it still takes
        // its step before it goes.
        unit.Destroy();
        Expect("");
        World.Turn();
        Expect("unit step, unit late, unit off, unit destroyed");
    }

    [Fact]
    public void Parents_switch_their_children_and_components_switch_alone()
    {
        var parent = Make("parent");
        var child = Make("child", parent.Transform);
        var hidden = Make("hidden", parent.Transform, active: false);
        calls.Clear();
        parent.SetActive(false);
        // Under a parent that is off, these switches change only the object's own flag, which
        // counts once the parent comes back.
        child.SetActive(false);
        child.SetActive(true);
        hidden.SetActive(true);
        Expect("parent off, child off");
        parent.SetActive(true);
        // The hidden object is created only now, and that hook runs before anybody's "on".
        Expect("hidden created, parent on, child on, hidden on");
        child.Get<Teller>()!.IsOn = false;
        parent.SetActive(false);
        // The child is silent the second time, because its component had already been switched off
        // alone.
        Expect("child off, parent off, hidden off");

        // A bot's brain lies switched off on its hero: it is created with it, and starts when it is switched on.
        var brain = new SceneObject("bot").Add(new Teller { IsOn = false });
        World.Turn();
        Expect("bot created");
        brain.IsOn = true;
        World.Turn();
        Expect("bot on, bot started, bot step, bot late");
    }

    [Fact]
    public void A_scene_is_created_whole_before_anything_starts_and_parents_come_first()
    {
        var survivor = Make("survivor");
        survivor.Survives = true;
        Make("old");
        Scenes.Register("arena", () =>
        {
            // Made before its parent, but nothing is created until the builder has returned; by
            // then the mesh hangs below the hero and comes after it.
            var mesh = Make("mesh");
            var hero = Make("hero");
            mesh.Transform.SetParent(hero.Transform);
            // It switches itself off while being created, so it never gets "on" or "started".
            Make("shy", also: hook => { if (hook == "created") World.FindObject("shy")!.SetActive(false); });
            Make("tower");
        });
        World.Turn();
        calls.Clear();
        Scenes.Load("arena", () => calls.Add("loaded"));
        World.Step();
        Expect("survivor step, old step, survivor late, old late, old off, old destroyed, " +
            "hero created, mesh created, shy created, tower created, hero on, mesh on, tower on, loaded");
        // After a bare World.Step the new scene starts only in the next step; World.Turn, as the
        // test with the loading scene shows, starts it before it returns.
        World.Step();
        Expect("hero started, mesh started, tower started, survivor step, hero step, mesh step, tower step, survivor late, hero late, mesh late, tower late");
    }

    [Fact]
    public void Nothing_that_last_hooks_leave_behind_gets_into_the_next_scene()
    {
        Make("unit", also: hook =>
        {
            // One hook moves an object that is itself about to go, another makes a new one during
            // the clearing. Neither may stand beside the tower.
            if (hook == "off")
                World.FindObject("flag")!.Transform.SetParent(World.FindObject("unit")!.Transform);
            if (hook == "destroyed")
                Make("coin");
        });
        Make("flag", Make("pole").Transform);
        Scenes.Register("next", () => Make("tower"));
        Scenes.Load("next");
        World.Turn();
        Assert.Equal("tower", Assert.Single(World.Roots).Name);
    }

    [Fact]
    public void A_scene_in_between_is_there_for_a_picture()
    {
        Scenes.Register("loading", () => Make("sign"));
        Scenes.Register("arena", () => Make("tower"));
        // The second load is asked for when the first is done, but is carried out only in the next
        // turn, so the sign is there for one whole turn.
        Scenes.Load("loading", () => Scenes.Load("arena"));
        World.Turn();
        Expect("sign created, sign on, sign started");
        World.Turn();
        Expect("sign step, sign late, sign off, sign destroyed, tower created, tower on, tower started");
    }

    [Fact]
    public void A_template_is_whole_and_placed_when_its_creation_hooks_run_and_starts_after_its_caller()
    {
        var at = 0f;
        // The position is read in the "created" hook, which proves that name and place are set
        // before it runs. Other hooks leave `at` unchanged.
        var template = new Template("mine", () => Make("", also: hook => at = hook == "created" ? World.FindObject("mine")!.Transform.Position.X : at));
        Assert.Null(World.FindObject(template.Specimen.Name));
        Expect("");
        Make("maker", also: hook =>
        {
            // Once a copy has been placed at 5, `at` is above zero and the maker makes no more.
            if (hook != "step" || at > 0)
                return;
            template.Make(new Vector3(5, 0, 0));
            calls.Add("made");
        });
        World.Step();
        // The copy is created inside the call, before "made", but has no "late" in this step,
        // since it has not started yet.
        Expect("maker created, maker on, maker started, maker step, mine created, mine on, made, maker late");
        Assert.Equal(5, at);
        World.Step();
        Expect("mine started, maker step, mine step, maker late, mine late");
    }

    [Fact, Provokes("bad, Teller")]
    public void An_error_in_a_hook_ends_that_call_alone_and_names_its_object()
    {
        var errors = new List<string>();
        void Listen(string message, string stack, LogKind kind) => errors.Add($"{kind} {message}");
        Log.Written += Listen;
        Log.Output = null;
        var bad = Make("bad", also: hook => throw new InvalidOperationException(hook));
        Make("good");
        World.Step();
        // Silenced before the test ends, so that its last hooks don't throw as well.
        bad.Get<Teller>()!.Also = null;
        Log.Output = Console.Error;
        Log.Written -= Listen;
        Expect("bad created, bad on, good created, good on, bad started, good started, bad step, good step, bad late, good late");
        // One error each for created, on, started, step and late; index 3 is therefore the step.
        Assert.Equal(5, errors.Count);
        Assert.Equal("Exception bad, Teller.Step: InvalidOperationException: step", errors[3]);
    }

    [Fact]
    public void What_is_destroyed_is_missing_wherever_it_is_kept()
    {
        var unit = Make("unit");
        var part = Make("part", unit.Transform);
        var saved = Make("saved", unit.Transform);
        var teller = part.Get<Teller>();
        unit.Get<Teller>()!.Also = hook =>
        {
            if (hook == "off")
                saved.Transform.SetParent(null);
        };
        List<SceneObject> kept = [unit, part, saved];
        unit.Destroy();
        Assert.True(unit != null && teller != null);
        World.Turn();
        // The comparison with null is true for what has ended, though the variable still holds a
        // reference; OrNull turns it into a real null, which `is` can see.
        Assert.True(unit == null && teller == null && part.OrNull() is null);
        Assert.Equal([saved], kept.Where(one => one != null));
        // The list finds the ended object all the same: equality between references is not touched
        // by its end.
        Assert.True(kept.Remove(unit!));
        Assert.True(saved.IsActiveInScene);
        Assert.Equal([saved], World.Roots);
    }

    [Fact]
    public void Hooks_may_rearrange_what_is_just_coming_into_play()
    {
        var parent = Make("parent", active: false);
        Make("a", parent.Transform, also: hook => { if (hook == "on") World.FindObject("a")!.Transform.SetParent(null); });
        Make("b", parent.Transform, also: hook => { if (hook == "on") World.FindObject("c")!.SetActive(false); });
        Make("c", parent.Transform);
        parent.SetActive(true);
        // All are created before the first "on". That a leaves its parent during the walk doesn't
        // make b miss its turn, and c, switched off by b, gets no "on".
        Expect("parent created, a created, b created, c created, parent on, a on, b on");
    }
}
