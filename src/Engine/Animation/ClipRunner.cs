using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Hears the events of clips: a component, or an object itself. The nearest object that has such hearers,
/// from the clip's own upward, gets them; a pet's steps don't reach its owner.
/// </summary>
public interface IHearClips
{
    void OnClipEvent(string name, int value);
}

/// <summary>What state machines and simple clip players share: one clip that runs, tells its events and poses the figure.</summary>
public abstract class ClipRunner : Component
{
    Clip? clip;
    float time, lastStep;
    int nextEvent;
    float blendLeft, blendLength, moved;
    bool inFrames;
    Figure? figure;
    JointPose[] pose = [], lastPose = [], fading = [];
    bool takesOver;
    Dictionary<string, Quaternion>? aims;

    internal bool IsListed;

    private protected Clip? Current => clip;

    /// <summary>Counts how often a clip was begun or stopped: an event may have done either.</summary>
    private protected int Changes { get; set; }

    /// <summary>How often the running clip has come to its end.</summary>
    private protected int Rounds { get; private set; }

    /// <summary>How much of the clip has played: 1 is its end, 2.5 the middle of a loop's third round.</summary>
    private protected float Share => clip is not { Length: > 0 } ? Rounds : clip.Loops ? Rounds + time / clip.Length : time / clip.Length;

    /// <summary>How far the clips carried the object in this step, in the world.</summary>
    public Vector3 RootMotion { get; private set; }

    /// <summary>The movement before has not quite faded yet.</summary>
    public bool InTransition => blendLeft > 0;

    /// <summary>Turns a joint that carries no others beyond what its clips do, as a gun follows its target.</summary>
    public void Aim(string joint, Quaternion turn) => (aims ??= [])[joint] = turn;

    protected internal override void Enabled()
    {
        inFrames = Object.RunsInFrames;
        Animation.Add(this);
    }

    protected internal override void Frame()
    {
        if (inFrames)
            Go(Clock.Delta);
        if (Animation.IsSeen && clip is { Tracks.Length: > 0 })
            Pose(clip);
    }

    internal void WorldStep()
    {
        if (inFrames)
            return;
        try
        {
            Go(Clock.Delta);
        }
        catch (Exception error)
        {
            Log.Failure($"{Object.Name}, {clip?.Name}", error);
        }
    }

    void Go(float seconds)
    {
        RootMotion = default;
        lastStep = 0;
        blendLeft = MathF.Max(0, blendLeft - seconds);
        Play(seconds);

        // Once it stands still, what it moved is free for others to move.
        var share = clip is { Length: > 0 } ? time / clip.Length : 1;
        if (clip?.Moves is { } moves && share != moved)
            moves(Object, moved = share);
    }

    private protected abstract void Play(float seconds);

    private protected void Begin(Clip? next, float blend = 0)
    {
        Changes++;
        clip = next;
        time = World.IsCatchingUp && next is { Loops: false } ? next.Length : 0;
        lastStep = 0;
        Rounds = 0;
        nextEvent = 0;
        blendLeft = blend;
        blendLength = blend;
        takesOver = blend > 0;
        moved = -1;
    }

    /// <summary>Moves the clip on and tells each event once, whatever the speed. Returns the seconds left over behind its end.</summary>
    private protected float Advance(float seconds, float speed)
    {
        if (clip is not { } playing)
            return 0;
        var thisOne = Changes;
        speed = speed > 0 ? MathF.Min(speed, 1000) : 0;
        float way = seconds * speed, over = 0;
        time += way;
        while (true)
        {
            var isOver = time >= playing.Length;
            while (nextEvent < playing.Events.Length && (isOver || playing.Events[nextEvent].At <= time))
            {
                Tell(playing.Events[nextEvent++]);
                if (Changes != thisOne || !IsEnabled)
                    return 0;
            }
            if (!isOver)
                break;
            if (!playing.Loops || playing.Length <= 0)
            {
                over = MathF.Min(way, time - playing.Length);
                (time, Rounds) = (playing.Length, 1);
                break;
            }
            time -= playing.Length;
            Rounds++;
            nextEvent = 0;
        }
        lastStep += way - over;
        if (playing.RootMotion != default)
            RootMotion += Vector3.Transform(playing.RootMotion * (way - over), Transform.Rotation);
        return over > 0 ? over / speed : 0;
    }

    private protected void Guard(Action<string>? hearers, string state)
    {
        try
        {
            hearers?.Invoke(state);
        }
        catch (Exception error)
        {
            Log.Failure($"{Object.Name}, state {state}", error);
        }
    }

    void Tell(ClipEvent what)
    {
        var isHeard = false;
        for (var at = Transform; at is not null && !isHeard; at = at.Parent)
        {
            if (at.Object is IHearClips itself)
                Tell(itself);
            for (var i = 0; i < at.Object.ComponentList.Count; i++)
                if (at.Object.ComponentList[i] is IHearClips hearer)
                    Tell(hearer);
        }

        void Tell(IHearClips hearer)
        {
            isHeard = true;
            try
            {
                hearer.OnClipEvent(what.Name, what.Value);
            }
            catch (Exception error)
            {
                Log.Failure($"{Object.Name}, {clip?.Name}.{what.Name}", error);
            }
        }
    }

    /// <summary>
    /// Between two world steps the pose flows on, as the places of all objects do. A new movement goes off at once,
    /// and what the old one had left behind fades out of it: no joint jumps or stalls, however often clips change.
    /// </summary>
    void Pose(Clip playing)
    {
        if (figure == null && (figure = Object.GetInChildren<Figure>()) == null)
            return;
        var joints = figure.Shape.Joints;
        if (pose.Length != joints.Length)
        {
            pose = new JointPose[joints.Length];
            lastPose = new JointPose[joints.Length];
            fading = new JointPose[joints.Length];
            (blendLeft, takesOver) = (0, false);
        }
        var between = inFrames ? 1 : World.Between;
        Posing.Read(playing, time - (1 - between) * lastStep, joints, pose);
        if (takesOver)
            Posing.Compare(lastPose, pose, fading);
        takesOver = false;
        var left = inFrames ? blendLeft : blendLeft - between * (float)Clock.StepLength;
        if (left > 0)
        {
            left /= blendLength;
            Posing.Add(pose, fading, left * left * (3 - 2 * left));
        }
        Posing.Compose(joints, pose, figure.Pose);
        foreach (var (name, turn) in aims ?? [])
            if (figure.Shape.JointOf(name) is >= 0 and var joint)
                figure.Pose[joint] = Around(joints[joint].At, turn) * figure.Pose[joint];
        (pose, lastPose) = (lastPose, pose);
    }

    static Matrix4x4 Around(Vector3 point, Quaternion turn) =>
        Matrix4x4.CreateTranslation(-point) * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(point);
}
