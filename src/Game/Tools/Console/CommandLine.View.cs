using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

// The match camera, and how the program draws.
static partial class CommandLine
{
    static MapFollow? Eye => GameManager.Instance.OrNull()?.mapFollow.OrNull();

    static string setSmooth(string[] words)
    {
        if (words.Length > 1 && isOff(words[1]))
        {
            Terms.Set(nameof(GameVars.wSmooth), false);
            if (Eye is { } eye)
                eye.Smooth = false;
        }
        return $"camera smootih movement is set to {GameVars.wSmooth}\n";
    }

    static string setAngle(string[] words)
    {
        var settings = GameVars.CameraSettings;
        if (IsNumber(words, out var angle))
            settings.CameraAngle = angle;
        Eye?.CameraPitch(settings.CameraAngle);
        return $"camera angle set to {Write(settings.CameraAngle)}\n";
    }

    static string setFOV(string[] words)
    {
        var settings = GameVars.CameraSettings;
        if (IsNumber(words, out var degrees))
            settings.CameraFOV = degrees;
        Eye?.CameraFOV(settings.CameraFOV);
        return $"camera FOV set to {Write(settings.CameraFOV)}\n";
    }

    static string setCameraDistance(string[] words)
    {
        var settings = GameVars.CameraSettings;
        if (IsNumber(words, out var distance))
            settings.CameraDistance = distance;
        Eye?.CameraDistance(settings.CameraDistance);
        return $"camera distance set to {Write(settings.CameraDistance)}\n";
    }

    static string setZoomLimit(string[] words)
    {
        Switch(nameof(GameVars.wZoomLimit), OnUnlessOff(words));
        return $"in-game zoom limit is {GameVars.wZoomLimit}\n";
    }

    static string setTopView(string[] words)
    {
        if (Eye is not { } eye)
            return "Only in game arena!\n";
        eye.SetTopView(OffUnlessOn(words));
        return $"Top View is {OffUnlessOn(words)}\n";
    }

    static string setCameraOnTotal(string[] words)
    {
        GameVars.CameraOnTotal = OnUnlessOff(words);
        return $"Camera on total is {GameVars.CameraOnTotal}\n";
    }

    static string setFPS(string[] words)
    {
        if (IsWhole(words, out var rate))
            GameVars.targetFrameRate = Display.FrameRate = rate;
        else if (words.Length > 1)
            outputFPS.Show(isOn(words[1]));
        return $"fps set to {Display.FrameRate}\n";
    }

    static string setLog(string[] words)
    {
        Log.IsOn = OffUnlessOn(words);
        return $"Player Log is {Log.IsOn}\n";
    }

    static string setGCInterval(string[] words)
    {
        var isKnown = IsWhole(words, out var interval);
        if (isKnown || words.Length < 2)
            ForceGC.GCinterval = interval;
        if (Terms.Get<ForceGC>() is null)
            Terms.Add<ForceGC>();
        return $"{(isKnown || words.Length < 2 ? "" : "invalid parameter\n")}GC interval set to {ForceGC.GCinterval}\n";
    }

    /// <summary>There are smooth edges, made of four samples, or none.</summary>
    static string setAA(string[] words)
    {
        Display.HasSmoothEdges = IsWhole(words, out var steps) && steps > 0;
        return $"AA set to {(Display.HasSmoothEdges ? 4 : 1)}\n";
    }

    static string setTextureQuality(string[] words)
    {
        _ = IsWhole(words, out var quality);
        Display.TextureLimit = (int)Math.Clamp(3L - quality, 0, Display.HighestTextureLimit);
        return $"Texture size set to {Display.TextureLimit}\n";
    }

    static string setVignette(string[] words)
    {
        GameVars.wVignette = OnUnlessOff(words);
        return $"in-game vignette is {GameVars.wVignette}\n";
    }

    static string setAmbientLevel(string[] words)
    {
        _ = IsWhole(words, out var level);
        GameVars.wAmbient = words.Length < 2 ? 3 : level;
        World.Only<AmbientLevelOptimization>()?.Filter(GameVars.wAmbient);
        return $"Ambient level is {GameVars.wAmbient}\n";
    }

    static string setResolution(string[] words)
    {
        IReadOnlyList<Resolution> known = Display.Resolutions.Count > 0 ? Display.Resolutions : [Display.Screen];
        var end = $"dpi: {Write(Display.Dpi)}\n\n";
        if (words.Length < 2)
            return $"Valid options: 0 - {known.Count - 1}\n{string.Concat(known.Select((one, i) => $"{i} : {one.Width} x {one.Height}\n"))}"
                + $"Current Resolution is {Display.Window.Width} x {Display.Window.Height}\n{end}";
        var chosen = known[int.Parse(words[1], CultureInfo.InvariantCulture)];
        var scale = words.Length > 2 ? Number(words[2]) : 1;
        var (width, height) = ((int)(scale * chosen.Width), (int)(scale * chosen.Height));
        if (width < 320 || height < 180)
            return "Incorrect argument(s)"; // no window is that small
        GameVars.currentRes = (width, height);
        Display.Resize(width, height, Display.IsFullScreen);
        return $"Resolution set to {width} x {height}\n{end}";
    }
}
