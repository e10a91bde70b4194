namespace Ruckus.Engine;

/// <summary>Plays single clips by name, without states.</summary>
public sealed class ClipPlayer : ClipRunner
{
    readonly Dictionary<string, float> speeds = [];
    readonly Queue<string> queue = [];
    string? playing;

    public IReadOnlyDictionary<string, Clip> Clips { get; set; } = new Dictionary<string, Clip>();

    /// <summary>Plays by itself whenever the object comes into play.</summary>
    public string? First { get; set; }

    public bool IsPlaying(string? clip = null) => playing != null && (clip is null || clip == playing);

    /// <summary>Plays at once, in place of all else. A loop that is running already goes on; anything else starts anew.</summary>
    public void Play(string clip) => CrossFade(clip, 0);

    public void CrossFade(string clip, float seconds = 0.3f)
    {
        queue.Clear();
        Start(clip, seconds);
    }

    /// <summary>Plays when the running clip, or its present round, has ended.</summary>
    public void Queue(string clip)
    {
        if (IsPlaying())
            queue.Enqueue(clip);
        else
            Play(clip);
    }

    public void Stop()
    {
        queue.Clear();
        playing = null;
        Changes++;
    }

    /// <summary>1 unless it is set; counts for a clip that is running too.</summary>
    public void SetSpeed(string clip, float speed) => speeds[clip] = speed;

    protected internal override void Enabled()
    {
        base.Enabled();
        if (First != null && !IsPlaying())
            Play(First);
    }

    protected internal override void Disabled()
    {
        if (!Object.IsActiveInScene)
            Stop();
    }

    void Start(string name, float blend)
    {
        if (!Clips.TryGetValue(name, out var clip))
        {
            Log.Warning($"{Object.Name} has no clip {name} to play.");
            return;
        }
        if (name != playing || !clip.Loops)
            Begin(clip, blend);
        playing = name;
    }

    private protected override void Play(float seconds)
    {
        while (playing is { } name && seconds > 0)
        {
            var (thisOne, rounds) = (Changes, Rounds);
            seconds = Advance(seconds, speeds.GetValueOrDefault(name, 1));
            if (thisOne != Changes || Rounds == rounds)
                return;
            if (queue.TryDequeue(out var next))
                Start(next, 0.1f);
            else if (!Current!.Loops)
                playing = null;
        }
    }
}
