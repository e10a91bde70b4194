using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Hears the events of clips that play on its object or above it.</summary>
public interface IHearClips
{
    void OnClipEvent(string name, int value);
}

/// <summary>Plays the clips of a <see cref="Machine"/>, steered by parameters; runs the same without a window.</summary>
public sealed class Animator : Component
{
    public Machine? Machine { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>The state that plays, by its full name, such as "Base.Idle".</summary>
    public string State => throw new NotImplementedException();
    public bool InTransition => throw new NotImplementedException();

    /// <summary>How far the clips carried the object in this step.</summary>
    public Vector3 RootMotion => throw new NotImplementedException();

    public void Set(string parameter, float value) => throw new NotImplementedException();
    public void Set(string parameter, bool value) => throw new NotImplementedException();
    public void Set(string parameter, int value) => throw new NotImplementedException();
    public float GetFloat(string parameter) => throw new NotImplementedException();
    public bool GetBool(string parameter) => throw new NotImplementedException();
    public int GetInt(string parameter) => throw new NotImplementedException();
    public void Trigger(string parameter) => throw new NotImplementedException();
    public void ResetTrigger(string parameter) => throw new NotImplementedException();

    /// <summary>Plays a state from its start; an empty name starts the present one again.</summary>
    public void Play(string state) => throw new NotImplementedException();
}

/// <summary>States, each with a clip, and the ways between them.</summary>
public sealed class Machine;

/// <summary>Plays single clips by name, without states.</summary>
public sealed class ClipPlayer : Component
{
    public Dictionary<string, Clip> Clips { get; } = [];
    public bool IsPlaying(string? clip = null) => throw new NotImplementedException();
    public void Play(string clip) => throw new NotImplementedException();
    public void Queue(string clip) => throw new NotImplementedException();
    public void CrossFade(string clip, float seconds = 0.3f) => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
    public void SetSpeed(string clip, float speed) => throw new NotImplementedException();
}
