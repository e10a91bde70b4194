using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class FigureTests : InWorld
{
    sealed class Ear : Component, IHearClips
    {
        public readonly List<string> Heard = [];
        public void OnClipEvent(string name, int value) => Heard.Add(name + value);
    }

    [Fact]
    public void Who_wears_what_only_a_newer_program_knows_is_shown_in_his_usual_dress()
    {
        PictureBook.Open();
        Assert.Same(Pictures.Find("face_cop_skin_0"), Pictures.Find("face_cop_skin_99"));
        Assert.Null(Pictures.Find("face_stranger_skin_1"));
    }

    /// <summary>A strike that never fires or never frees its weapon would leave the unit standing for the rest of the match.</summary>
    [Fact]
    public void Every_strike_fires_once_and_frees_its_weapon()
    {
        foreach (var model in Figures.All.Where(model => model.Clips.ContainsKey("Strike0b")))
        {
            var ear = new SceneObject(model.Name).Add<Ear>();
            var animator = ear.Object.Add(new Animator { Machine = model.Machine });
            foreach (var (trigger, heard) in ((string, string)[])
            [
                ("Strike", "fireWeapon0 showHit0 weaponUnlock0"), ("Strike0b", "fireWeapon0 showHit0 weaponUnlock0"),
                ("Strike1", "fireWeapon1 showHit1 weaponUnlock1"), ("Strike2", "fireWeapon2 showHit2 weaponUnlock2"),
                ("Dying", "FinishedDeadAnimation0"),
            ])
            {
                ear.Heard.Clear();
                animator.Trigger(trigger);
                World.Run(1.5);
                Assert.True(heard == string.Join(" ", ear.Heard), $"When {model.Name} begins \"{trigger}\", the weapon hears \"{string.Join(" ", ear.Heard)}\" in place of \"{heard}\": "
                    + "the events of the clip say when the blow falls, and when the hero may go on");
                Assert.True(animator.State == (trigger == "Dying" ? "Base.Dead" : "Base.Idle"), $"{model.Name} is still at {animator.State} 1.5 seconds after \"{trigger}\"");
            }
            ear.Object.Destroy();
        }
    }

    /// <summary>A misspelt joint or a key out of order doesn't fail: the figure just moves wrongly.</summary>
    [Fact]
    public void Clips_move_joints_that_exist_and_keep_their_order()
    {
        var faults =
            from model in Figures.All
            from clip in model.Clips.Values
            from track in clip.Tracks
            where model.Shape.JointOf(track.Joint) < 0
                || track.Keys.Zip(track.Keys.Skip(1)).Any(pair => pair.First.At > pair.Second.At)
                || track.Keys[^1].At > clip.Length * 1.001f
            select $"{model.Name}'s clip {clip.Name} moves \"{track.Joint}\", and "
                + (model.Shape.JointOf(track.Joint) < 0 ? "there is no such joint" : "its keys aren't in the order of their times, or the last one comes after the clip's end");
        Found.Nothing(faults);
    }
}
