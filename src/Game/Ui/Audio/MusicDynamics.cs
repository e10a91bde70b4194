using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets the music of a long match step back for a while, and come forward again.</summary>
public sealed class MusicDynamics : Component
{
    const float audioOnTime = 34, audioOffTime = 34, maxVolume = 0.89f;

    /// <summary>A frame's share of a fade.</summary>
    const float fluctuationAmount = 0.0008f;

    // ---- set in the scene
    public AudioSource audio = null!;
    public float minVolume, userVolume;

    bool goingUp;
    double changeTime;

    protected override void Created()
    {
        base.Created();
        if (NetworkUtils.IsServer)
            IsOn = false;
        changeTime = Clock.Now + audioOnTime;
    }

    public void changeMusicVolume(float volume)
    {
        userVolume = volume;
        audio.Volume = 2 * volume * maxVolume;
    }

    protected override void Frame()
    {
        base.Frame();
        if (Clock.Now <= changeTime)
            return;
        var (low, high) = (minVolume * userVolume * 2, maxVolume * userVolume * 2);
        audio.Volume = Math.Clamp(audio.Volume + (goingUp ? fluctuationAmount : -fluctuationAmount), low, high);
        if (audio.Volume != (goingUp ? high : low))
            return;
        changeTime = Clock.Now + (goingUp ? audioOnTime : audioOffTime);
        goingUp = !goingUp;
    }
}
