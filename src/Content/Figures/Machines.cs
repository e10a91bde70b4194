using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The ways from clip to clip, by the parameters that the game sets.</summary>
static class Machines
{
    /// <summary>For all that walks, strikes and dies. The strikes that a figure has beyond the usual ones are triggered by their own names.</summary>
    public static Machine Unit(IReadOnlyDictionary<string, Clip> clips)
    {
        var die = clips["Die"];
        var dead = new Clip
        {
            Name = "Dead", Length = 1, Loops = true,
            Tracks = Array.ConvertAll(die.Tracks, track => track with { Keys = [track.Keys[^1] with { At = 0 }] }),
        };
        List<Machine.State> states =
        [
            new("Idle", clips["Idle"]) { Ways = [new("Running") { Above = ("Speed", 0.1f) }, new("Hit") { On = "hit", Blend = 0.05f }] },
            new("Running", clips["Walk"]) { SpeedBy = "RunningSpeed", Ways = [new("Idle") { Below = ("Speed", 0.1f) }] },
            new("Hit", clips["Hit"]) { Ways = [new("Idle"), new("Running") { Above = ("Speed", 0.1f) }] },
            new("Cheer", clips["Cheer"]) { Ways = [new("Running") { Above = ("Speed", 0.1f) }] },
            new("Dying", die) { Holds = true, Ways = [new("Dead"), new("Idle") { On = "Reset" }] },
            new("Dead", dead) { Holds = true, Ways = [new("Idle") { On = "Reset" }, new("Running") { Above = ("Speed", 0.1f) }] },
        ];
        List<Machine.Way> anywhere = [new("Dying") { On = "Dying" }, new("Idle") { On = "Reset" }, new("Cheer") { On = "cheer" }];

        // After the blow nobody has to wait until the arm is back before he walks on.
        var free = new Machine.Way("Running") { Above = ("Speed", 0.1f), Unless = "inAttack", At = 0.2f };
        foreach (var name in clips.Keys.Where(name => name.StartsWith("Strike") || name is "Touchdown" or "Pass"))
        {
            var isPlain = name is "Strike" or "Strike0b";
            states.Add(new(name, clips[name]) { SpeedBy = isPlain ? "BasicAttackSpeed" : null, Ways = isPlain ? [free, new("Idle")] : [new("Idle")] });
            anywhere.Add(new(name) { On = name.StartsWith("Strike") ? name : name.ToLowerInvariant(), Blend = 0.06f });
        }
        return new() { States = [.. states], Anywhere = [.. anywhere] };
    }

    /// <summary>For things that do something now and then: each act begins when its parameter is set, and stays or goes back to idling.</summary>
    public static Func<IReadOnlyDictionary<string, Clip>, Machine> Acts(params (string On, string Clip, bool Stays)[] acts) => clips => new()
    {
        States = [.. clips.Values.Select(clip => new Machine.State(clip.Name,
            clip) { Ways = Array.Exists(acts, act => act.Clip == clip.Name && !act.Stays) ? [new("Idle")] : [] })],
        Anywhere = [.. acts.Select(act => new Machine.Way(act.Clip) { On = act.On })],
    };
}
