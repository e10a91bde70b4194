using System.Globalization;
using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>
/// Does what a player would before a picture is taken: "grandma,play,8,Space,2,artifacts/flight.png" clicks, waits, presses keys and keeps a picture.
/// "640x200" clicks there, in pixels from the upper left corner, and "right 640x200" does it with the right button.
/// "press card, pull 0 200, let go" drags something, right and up, in units of the interface. "pupil" plays the lessons of this scene,
/// and "obey" presses what the mayor's glove shows in the town.
/// </summary>
static class Hand
{
    static readonly Queue<string> pictures = new();

    /// <summary>A picture that was asked for meanwhile.</summary>
    public static bool WantsPicture([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out string? file) => pictures.TryDequeue(out file);

    public static Script Play(string acts)
    {
        var script = new Script();
        foreach (var act in acts.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (float.TryParse(act, CultureInfo.InvariantCulture, out var seconds))
                script.Rest(seconds);
            else if (act.EndsWith(".png"))
                script.Then(() => pictures.Enqueue(act));
            else if (Place(act) is { } place)
                Click(script, act.StartsWith("right ") ? (int)MouseButton.Right : 0, () => place);
            else if (act.StartsWith("until "))
                script.Await(act[6..]);
            else if (act.StartsWith("over "))
                script.MoveTo(act[5..]);
            else if (act.StartsWith("press "))
                script.Press(act[6..]);
            else if (act.StartsWith("pull ") && act.Split(' ') is [_, var right, var up])
                script.Move(float.Parse(right, CultureInfo.InvariantCulture), float.Parse(up, CultureInfo.InvariantCulture), 0.4f);
            else if (act == "pupil")
                script.Then(() => new SceneObject("pupil").Add<Pupil>());
            else if (act == "obey")
                Click(script, 0, Shown);
            else if (act == "let go")
                script.Release();
            else if (act.StartsWith("hold ") && Enum.TryParse<Key>(act[5..], out var held))
                script.Then(() => Input.Press(held));
            else if (act.StartsWith("type "))
                script.Type(act[5..]).Type(TextKey.Enter);
            else if (Enum.TryParse<Key>(act, out var key))
                script.Then(() => Input.Press(key)).Wait(0.1f).Then(() => Input.Release(key));
            else
                script.Click(act).Wait(0.3f);
        return script;
    }

    static Vector2? Place(string act) =>
        act.Split(' ')[^1].Split('x') is [var x, var y] && int.TryParse(x, out var left) && int.TryParse(y, out var top)
            ? new(left, Canvas.Window.Y - top) : null;

    static void Click(Script script, int button, Func<Vector2> place) => script
        .Then(() => Input.Move(0, place())).Wait(0.1f).Then(() => Input.Press(button, place())).Wait(0.1f).Then(() => Input.Release(button, place())).Wait(0.1f);

    /// <summary>Where the glove points, or else anywhere, for the mayor to go on.</summary>
    static Vector2 Shown() =>
        World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<GuidePointer>()).FirstOrDefault(pointer => pointer.Target.IsSeen) is { Target: var target }
            ? target.ToScreen(target.Area.Centre) : Canvas.Window / 2;
}
