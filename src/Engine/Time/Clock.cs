namespace Ruckus.Engine;

/// <summary>The time of the running loop. Rules ask this clock, never the machine's.</summary>
public static class Clock
{
    /// <summary>World steps a second of game time.</summary>
    public const int Rate = 30;
    public const double StepLength = 1.0 / Rate;
    public const float CollisionLength = 0.02f;

    /// <summary>Seconds of game time since the start; stands still while <see cref="Scale"/> is 0.</summary>
    public static double Now { get; internal set; }
    public static float Time => (float)Now;

    /// <summary>Length of the loop that is running: a world step, a collision step or a drawn frame.</summary>
    public static float Delta { get; internal set; } = (float)StepLength;

    /// <summary>Real seconds since the start. Without a window they follow the steps.</summary>
    public static double Real { get; internal set; }
    public static float RealDelta { get; internal set; } = (float)StepLength;

    public static int Steps { get; internal set; }
    public static int Frames { get; internal set; }

    /// <summary>How many steps a real second holds. At 0 the steps go on, with a <see cref="Delta"/> of 0.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Date and time in the world outside, for offers, reminders and log files. Rules don't ask it; tests may set it.</summary>
    public static DateTime Utc
    {
        get => field == default ? DateTime.UtcNow : field;
        set;
    }

    public static double SceneLoadedAt { get; internal set; }
    public static float SinceSceneLoad => (float)(Now - SceneLoadedAt);
}
